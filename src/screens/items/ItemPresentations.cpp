#include "screens/items/ItemPresentations.h"

#include "screens/items/ItemMultiPresentationPopup.h"
#include "screens/items/ItemPresentationPopup.h"
#include "state/items/PlayerEnchantments.h"
#include "state/player/PlayerData.h"
#include "state/skilling/WeaponRefinement.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

ItemPresentations::ItemPresentations()
{
    subscriptions.Subscribe(PlayerEnchantments::OnItemEnchanted,
                            [](const Item &scroll, const Item &enchanted) {
                                Popups::Prepare<ItemPresentationPopup>().SetupEnchantItem(scroll, enchanted);
                            });
    subscriptions.Subscribe(WeaponRefinement::OnRefined, [](const Item &refined) {
        Popups::Prepare<ItemPresentationPopup>().SetupUpgradeItem(refined);
    });
    subscriptions.Subscribe(PlayerData::OnChestOpened, [](const ItemStack &found) {
        Popups::Prepare<ItemPresentationPopup>().SetupTreasureChestLoot(ItemDatabase::GetItem(found.ItemId),
                                                                        found.Amount);
    });
    subscriptions.Subscribe(PlayerData::OnChestsOpened,
                            [](const Item &chest, const std::vector<ItemStack> &loot) {
                                Popups::Open<ItemMultiPresentationPopup>(
                                    loot, chest, Markup::Localized("chests_opened"),
                                    Markup::Localized("chests_opened_description", {loot.size(), chest}));
                            });
}
