#include "screens/items/ItemPresentations.h"

#include "screens/items/ItemPresentationPopup.h"
#include "state/player/PlayerEnchantments.h"
#include "state/player/WeaponRefinement.h"
#include "ui/popups/Popups.h"

ItemPresentations::ItemPresentations()
{
    subscriptions.Follow(PlayerEnchantments::OnItemEnchanted, [](const Item &scroll, const Item &enchanted) {
        Popups::Prepare<ItemPresentationPopup>().SetupEnchantItem(scroll, enchanted);
    });
    subscriptions.Follow(WeaponRefinement::OnRefined, [](const Item &refined) {
        Popups::Prepare<ItemPresentationPopup>().SetupUpgradeItem(refined);
    });
}
