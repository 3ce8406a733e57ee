/*
 * Prepares shop pages and purchase popups for pictures. Each body calls Begin, which fills Ann's
 * record before Play signs her in, then brings up a card and, for the popups, clicks on to the
 * state to be shown.
 */
#include "tests/stories/Screenshot.h"
#include "tests/stories/shop/ShopStory.h"

using namespace SampleItems;

namespace
{
/// Signs in with some gold and a few items.
class ShoppingStory : public ShopStory
{
protected:
    void Begin()
    {
        ann.Gold = 123'456;
        ann.AddItem(Plank, 7);
        for (int skill = 1; skill < 20; ++skill)
            ann.SetLevel(Skill(skill), 12);
        // Tiers are stored counting from zero, so 0 means that the first tier is owned, not that
        // the upgrade is missing.
        ann.Upgrades.Set(UpgradeType::upgrade_automatic_eating, 0);
        Play(ann);
    }
};
} // namespace

SCREENSHOT(ShoppingStory, ShopPage)
{
    Begin();
    Card(GeneralStore, 45);
}

SCREENSHOT(ShoppingStory, ShopCategoryEntry)
{
    Begin();
    Card(UpgradeType::upgrade_housing);
}

SCREENSHOT(ShoppingStory, ShopEntry)
{
    Begin();
    Card(Capes, 52);
}

SCREENSHOT(ShoppingStory, ShopPurchaseConfirmationPopup)
{
    Begin();
    Click(Card(GeneralStore, Bow).button);
    PurchasePopup().amount.slider.move(200);
}

SCREENSHOT(ShoppingStory, ShopPurchaseMultipleItemsConfirmationPopup)
{
    Begin();
    Click(Card(Capes, 54).button);
    CapePopup().next.click();
}

SCREENSHOT(ShoppingStory, UpgradeUnlockedPopup)
{
    Begin();
    Click(Card(UpgradeType::upgrade_offline_progression).button);
    Press(PurchasePopup().confirm);
}
