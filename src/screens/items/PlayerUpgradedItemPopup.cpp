#include "screens/items/PlayerUpgradedItemPopup.h"

#include "data/skilling/Refinement.h"
#include "ui/look/ItemAppearance.h"
#include "ui/text/Markup.h"

namespace
{
constexpr double SlideSeconds = 0.25;
constexpr double ShownSeconds = 4.25; // including the slide-in animation
} // namespace

PlayerUpgradedItemPopup::PlayerUpgradedItemPopup()
{
    UseBlockingBackground = false;
}

void PlayerUpgradedItemPopup::Setup(std::string_view playerName, const Item &itemBeingUpgraded)
{
    const auto *result = Refinement::GetRefinedItem(itemBeingUpgraded);
    const auto &upgraded = result ? *result : itemBeingUpgraded;
    // Shows the items' names without enchantments. `GetLocalizedName` would include the enchantments of the
    // local player, but the items belong to another player.
    const auto nameOf = [](const Item &item) { return Markup::TrustedText(item.GetLocalizedName(false)); };
    text.SetMarkup(
        Markup::Localized("player_upgraded_item", {playerName, nameOf(itemBeingUpgraded), nameOf(upgraded)}));
    ItemAppearance::ShowIcon(image, upgraded);
    panel.SetValue(0);
    Show();
    CancelPreviousAndStart(RunAnimations());
}

Routine<> PlayerUpgradedItemPopup::RunAnimations()
{
    panel.SetValue(1, SlideSeconds);
    co_await Clock::Seconds(ShownSeconds);
    panel.SetValue(0, SlideSeconds);
    co_await Clock::Seconds(SlideSeconds);
    Hide();
}
