/*
 * Maps table columns to the fields of the shop records. Each Read chains calls on the row, pairing
 * a column name with the field it fills, and adds no checks of its own. Column and field names
 * differ in places, so a renamed column has to be followed here.
 */
#include "config/ShopRecords.h"

#include "config/CSVRecord.h"

namespace game
{

void ShopSkipPropConfigModel::Read(const CSVRecord& row)
{
    row("ID", Id)("prop_ID", PropId)("name", Name)("price", Price)("skip_time", SkipTime);
}

void ShopIncomePropConfigModel::Read(const CSVRecord& row)
{
    row("ID", Id)("prop_ID", PropId)("name", Name)("price", Price);
    row("cash_bonus", CashBonus)("kitchen_bonus", KitchenBonus)("duration", Duration);
}

void ShopBoxConfigModel::Read(const CSVRecord& row)
{
    // BoxType is also the Key(): in a map of single records a later row of the same type replaces
    // the earlier one.
    row("box_ID", BoxId)("box_type", BoxType)("box_name", BoxName);
    row("card_num", CardNum)("price", Price)("box_info", BoxInfo);
}

void RewardPoolModel::Read(const CSVRecord& row)
{
    row("ID", Id)("pool_type", PoolType)("pool_ID", PoolId)("pool_info", PoolInfo);
}

void LimitOfferModel::Read(const CSVRecord& row)
{
    row("ID", Id)("name", Name)("price", Price)("reward_info", RewardInfo);
}

void SpinConfigModel::Read(const CSVRecord& row)
{
    row("ID", SpinId)("spin_info", RewardInfo)("weight", Weight)("res_name", ResName);
}

void RandomBoxModel::Read(const CSVRecord& row)
{
    row("ID", Id)("random_type", RandomBoxType)("reward_info", BoxInfo)("weight", Weight);
}

} // namespace game
