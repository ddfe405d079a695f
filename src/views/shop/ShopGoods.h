// The buttons below something that the shop sells: the price in diamonds or, of what is free, a video so many times a
// day with a small price beside it. Whoever has won one before uses it instead.
#pragma once

#include "config/TaskRecords.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "game/boosts/HeldProps.h"
#include "game/boosts/ShopOffer.h"
#include "services/advertisements/VideoUtil.h"
#include "ui/ItemBase.h"
#include "ui/windows/PageFrom.h"

namespace game
{

class ShopGoods final : public ItemBase
{
public:
    struct Goods
    {
        ShopOffer Offer;
        ShowAdPlace Video;
        PageFrom Page;      // from which diamonds are looked for
        DailyTaskType Task; // for which buying and using it counts
        HeldProps& Held;    // where those lie that were won
        std::string PropId;
        int Cards = 0;                         // in a box
        std::function<bool(bool byVideo)> Buy; // false: too few diamonds
        std::function<bool()> Use;             // false: there is none

        void Get(bool byVideo) const;
        void CountTask() const;
    };
    void Init(Goods value);

private:
    engine::Ref<engine::Node> _BuyPropObj, _FreeBtn, _DiamondBtn, _UsePropBtn;
    engine::Ref<engine::Label> _FreeLabel, _DiamondLabel, _PropNumLabel;
    engine::Ref<engine::Sprite> _FreeIcon;
    engine::Ref<engine::Node> _FreeNumObj;    // says how many are left today
    engine::Ref<engine::Label> _CardNumLabel; // of a box

    void Bind(engine::Fields& fields) override;
    void OnItemInit() override;
    void RefreshProp() const;
    void RefreshPriceColor() const;
    void RefreshFreeTimes() const;
    void RefreshCards() const;
    bool IsGift() const; // the box of the lesson
    void OnClickFree() const;

    std::optional<Goods> goods;
};

} // namespace game
