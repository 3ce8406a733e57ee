#include "screens/items/PlayerUpgradedItemPopup.h"

#include "data/items/ItemDatabase.h"
#include "ui/look/ItemLook.h"
#include "ui/text/Markup.h"

namespace
{
constexpr double SlideSeconds = 0.25;
constexpr double ShownSeconds = 4.25; // the way in counts

/// With the same cosmetic effect, where the upgraded item has it too.
const Item &GetUpgraded(const Item &item)
{
    const auto *sameLook =
        item.IsCosmeticVariant()
            ? ItemDatabase::TryGetItemIdOfCosmeticVariant(item.ItemCounterpartId, item.CosmeticScrollEffect)
            : nullptr;
    return sameLook ? *sameLook : ItemDatabase::GetItem(item.ItemCounterpartId);
}
} // namespace

PlayerUpgradedItemPopup::PlayerUpgradedItemPopup() : BaseHardPopup(HardPopup::PlayerUpgradedItemPopup)
{
    UseBlockingBackground = false;
}

void PlayerUpgradedItemPopup::Setup(std::string_view playerName, const Item &itemBeingUpgraded)
{
    const auto &upgraded = GetUpgraded(itemBeingUpgraded);
    // Enchantments of this player's own have no place here.
    const auto nameOf = [](const Item &item) { return Markup::Own(item.GetLocalizedName(false)); };
    text.SetMarkup(
        Markup::Localized("player_upgraded_item", {playerName, nameOf(itemBeingUpgraded), nameOf(upgraded)}));
    ItemLook::ShowIcon(image, upgraded);
    panel.SetValue(0);
    Show();
    StartNewest(RunAnimations());
}

Routine<> PlayerUpgradedItemPopup::RunAnimations()
{
    panel.SetValue(1, SlideSeconds);
    co_await Clock::Seconds(ShownSeconds);
    panel.SetValue(0, SlideSeconds);
    co_await Clock::Seconds(SlideSeconds);
    Hide();
}
