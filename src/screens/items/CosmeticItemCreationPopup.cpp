/*
 * Previews what a cosmetic scroll makes of an item and applies it on confirmation. Setup() finds
 * the resulting variant and stores all three items for the button handler, so it must succeed
 * before the popup is shown. The handler checks the inventory again, predicts the change locally
 * together with the message, and then presents the variant.
 */
#include "screens/items/CosmeticItemCreationPopup.h"

#include "data/items/ItemUse.h"
#include "messages/ItemMessages.h"
#include "screens/items/ItemActions.h"
#include "screens/items/ItemPresentationPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

CosmeticItemCreationPopup::CosmeticItemCreationPopup()
{
    WhileActive(proceed.OnClick, [this] { OnContinueButtonPressed(); });
}

void CosmeticItemCreationPopup::Setup(const Item &item, const Item &cosmeticScroll)
{
    Log::Info(item.Name + " effects null: " + (item.EffectItemIds ? "False" : "True"));
    // Only pointers are kept, so both items must outlive their use by this popup.
    scrollItem = &cosmeticScroll;
    baseItem = &item;
    variant = ItemUse::FindCosmeticResult(item, cosmeticScroll);
    // Throws before Show(), so this call does not open a popup without a result.
    if (!variant)
        throw std::invalid_argument(cosmeticScroll.Name + " does nothing for " + item.Name);
    description.SetMarkup(Markup::Localized("cosmetic_item_creation_items", {item, *variant}));
    ItemAppearance::ShowIcon(sourceImage, item);
    ItemAppearance::ShowIcon(variantImage, *variant);
    Show();
}

/// Applies the scroll. Checks everything that the server would reject, because the server does not report
/// errors for this action.
void CosmeticItemCreationPopup::OnContinueButtonPressed()
{
    // Ignores a click that arrives once the popup is no longer open.
    if (!IsOpen())
        return;
    auto &player = PlayerData::Instance();
    // A task may have used up the items or filled the inventory since the popup was opened.
    if (!ItemActions::CheckStillOwned(*baseItem, 1) || !ItemActions::CheckStillOwned(*scrollItem, 1))
        return Hide();
    // A full inventory is refused even if CanAddItem() would accept the variant. Unlike the check
    // above, this one does not call Hide().
    if (player.Inventory.IsFull() || !player.Inventory.CanAddItem(*variant, 1))
        return Popups::ShowError("inventory_is_full2");
    player.Inventory.Prediction.Predict(ApplyCosmeticEffectToItemMessage{.OriginItemId = scrollItem->ItemId,
                                                                         .TargetItemId = baseItem->ItemId},
                                        ItemUse::ApplyCosmeticEffect(*baseItem, *scrollItem));
    Popups::Prepare<ItemPresentationPopup>(true).SetupCosmeticItem(*variant);
}
