// The offer of the shop that comes and goes.
#include <algorithm>
#include <array>

#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/time/TimeUtil.h"
#include "game/money/CurrencyManager.h"
#include "game/shop/LimitOfferManager.h"
#include "game/SingletonManager.h"
#include "ui/ItemBase.h"
#include "ui/look/ColorUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/ShopViewUtil.h"
#include "views/common/OfferTiles.h"

namespace game
{

namespace
{

// Draws the current limited offer and sells it. Offer, look, price and time are read from
// LimitOfferManager at each drawing, so nothing here can go stale by itself. Init draws everything
// once; after that a state message redraws the whole offer, a time message just the countdown, and
// a change of diamonds just the colour of the price.
LimitOfferManager& Offers()
{
    return LimitOfferManager::Instance();
}

// Behind the time of the first offers; later ones have the last.
const std::array timeColors{engine::Color::FromBytes(35, 70, 155), engine::Color::FromBytes(0, 135, 155),
                            engine::Color::FromBytes(139, 22, 183), engine::Color::FromBytes(177, 54, 0)};

class ShopLimitOfferContent final : public ItemBase
{
    engine::Ref<engine::Sprite> _BgSpr, _BoxSpr, _PriceSpr, _TimeBg;
    engine::Ref<engine::Label> _Name, _PriceLabel, _SavingLabel, _TimeLabel;
    engine::Ref<engine::Grid> _Tiles;
    engine::Ref<engine::Node> _BuyBtn;
    FIELDS(_BgSpr, _BoxSpr, _PriceSpr, _TimeBg, _Name, _PriceLabel, _SavingLabel, _TimeLabel, _Tiles, _BuyBtn)

    void OnItemInit() override
    {
        ShowOffer();
        RefreshTime();
        On(MessageName::LimitOfferStateChange, [this] { ShowOffer(); });
        On(MessageName::LimitOfferTimeChange, [this] { RefreshTime(); });
        On(MessageName::DiamondChange, [this] { RefreshPriceColor(); });
        OnPaidClick(_BuyBtn,
                    []
                    {
                        // The offer may have ended before the tap: then neither side effect
                        // happens. If it is still on show, Take runs, and its false leads to the
                        // diamonds.
                        if (Offers().ShowLimitOffer() && !Offers().Take())
                            ShopViewUtil::ShowShopView(ShopViewItemType::Diamond);
                    });
    }

    void ShowOffer() const
    {
        const auto& offer = Offers().Offer();
        // One suffix picks all three pictures, so each look needs a background, a front and a
        // price sprite of that name.
        const auto look = Offers().Look();
        _BgSpr->SetSprite("LimitOffer/bg_" + look);
        _BoxSpr->SetSprite("LimitOffer/front_" + look);
        _PriceSpr->SetSprite("LimitOffer/price_" + look);
        // With four colours, index 2 takes the third, while index 6 is cut to 3 and takes the
        // last. Without the cut, at() would throw from index 4 on.
        _TimeBg->SetColor(timeColors.at(std::min(Offers().Index(), timeColors.size() - 1)));
        LocalizationUtil::SetLocalize(*_Name, offer.Name);
        _PriceLabel->SetText(fmt::format("x{}", offer.Price));
        // A new offer can have another price while the diamonds stay the same, so the colour can't
        // wait for their message.
        RefreshPriceColor();
        _SavingLabel->SetText(fmt::format("-{}%", Offers().Saving()));
        ShowOfferTiles(*_Tiles, RewardInfoUtil::GetRewardModelList(offer.RewardInfo));
    }

    void RefreshTime() const
    {
        _TimeLabel->SetText(TimeUtil::GetTimeStrFromSeconds(static_cast<double>(Offers().CountDown())));
    }

    void RefreshPriceColor() const
    {
        // Compares with the price of the offer that is current now, not with the text in the
        // label.
        ColorUtil::UpdateEnoughColor(*_PriceLabel, Managers().CurrencyManager().DiamondEnough(Offers().Offer().Price));
    }
};
COMPONENT(ShopLimitOfferContent)

} // namespace

} // namespace game
