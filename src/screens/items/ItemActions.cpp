#include "screens/items/ItemActions.h"

#include "data/items/ItemUse.h"
#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "screens/inventory/InventoryItemActivationView.h"
#include "screens/inventory/InventoryRequests.h"
#include "screens/items/CosmeticItemCreationPopup.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/items/ItemImagePopup.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
void HidePopup()
{
    PopupManager::Instance().GetPopup<InventoryItemInteractionPopup>()->Hide();
}

void ShowEatenFood(const ItemActions::Selection &food)
{
    const auto &player = PlayerData::Instance();
    auto &picture = Popups::Prepare<ItemImagePopup>();
    picture.Initialize(food.Item, LocalizationManager::GetLocalizedValue(
                                      "health_min_max", std::to_string(player.CurrentHealth()),
                                      std::to_string(player.MaxHealth())));
    picture.DoItemAnimationAsync(2, food.Bounds);
}

void CombinePages(const ItemActions::Selection &page)
{
    auto &player = PlayerData::Instance();
    const auto &inventory = player.Inventory.Slots();
    const int scrolls = std::min(page.Amount, ItemUse::CountPageSets(inventory));
    if (scrolls <= 0)
        return ItemActions::ShowErrorInstead("boss_scroll_missing_items");
    if (!ItemUse::HasRoomForScrolls(inventory, scrolls))
        return ItemActions::ShowErrorInstead("inventory_is_full3");
    player.Inventory.Prediction.Predict(ActivateItemMessage{.ItemId = page.Item.ItemId, .Amount = scrolls},
                                        ItemUse::CombinePages(scrolls));
    // The server does not respond to this message. Its response to a sync request confirms the message.
    Requests::RequestSync();
    Popups::ShowLocalized("boss_scroll_created", {ItemDatabase::GetItem(ItemUse::BossScroll)},
                          {.Kind = MessageKind::Victory});
}

bool CheckSpaceForOriginal(const Item &variant)
{
    const bool fits =
        PlayerData::Instance().Inventory.CanAddItem(ItemDatabase::GetItem(variant.OriginalItemId), 1);
    if (!fits)
        Popups::ShowError("not_enough_inventory_space");
    return fits;
}

void ClearEffect(const Item &variant)
{
    if (!ItemActions::CheckStillOwned(variant, 1) || !CheckSpaceForOriginal(variant))
        return;
    Inventory().Prediction.Predict(ClearCosmeticEffectMessage{.ItemId = variant.ItemId},
                                   ItemUse::ClearCosmeticEffect(variant));
    Popups::ShowSuccess("cosmetic_effect_reverted_successfully",
                        {ItemDatabase::GetItem(variant.OriginalItemId)});
}
} // namespace

void ItemActions::ShowErrorInstead(std::string_view key, const Markup::Values &values)
{
    HidePopup();
    Popups::ShowError(key, values);
}

bool ItemActions::CheckStillOwned(const Item &item, int amount)
{
    const bool ownsItems = PlayerData::Instance().GetItemAmount(item.ItemId) >= amount;
    if (!ownsItems)
        Popups::ShowError("item_no_longer_owned");
    return ownsItems;
}

int ItemActions::LimitToOwned(const Item &item, int amount)
{
    CheckStillOwned(item, 1);
    return int(std::min<std::int64_t>(amount, PlayerData::Instance().GetItemAmount(item.ItemId)));
}

void ItemActions::Eat(const Selection &food)
{
    auto &player = PlayerData::Instance();
    if (CombatStateManager::Instance().State() != CombatState::NotInCombat)
        return ShowErrorInstead("cant_eat_from_inventory_in_combat");
    if (ClanBossFightManager::Instance().IsActive())
        return ShowErrorInstead("leave_clan_boss_fight_before_doing_that");
    if (player.CurrentHealth() >= player.MaxHealth())
        return;
    player.Eat(food.Item);
    ShowEatenFood(food);
}

void ItemActions::Drink(const Selection &potion)
{
    if (potion.Item.PotionType == PotionType::Negotiation &&
        UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_last_negotiation))
        return ShowErrorInstead("last_negotation_is_unlocked");
    const auto isSame = [&](const auto &earlier) { return earlier.ItemId == potion.Item.ItemId; };
    if (Requests::ShowLoadingIfUnanswered<ActivateItemMessage>(isSame))
        return;
    NetworkClient::SendData(ActivateItemMessage{.ItemId = potion.Item.ItemId, .Amount = potion.Amount});
    HidePopup();
}

void ItemActions::Equip(const Selection &equipment)
{
    if (InventoryRequests::Equip(equipment.Item, equipment.Amount))
        HidePopup();
}

void ItemActions::OpenTreasureChest(const Selection &chest)
{
    if (PlayerData::Instance().Inventory.GetFreeInventorySpace() < chest.Amount)
        Popups::ShowError("not_enough_inventory_space");
    else
        NetworkClient::SendAndWait(ActivateItemMessage{.ItemId = chest.Item.ItemId, .Amount = chest.Amount});
}

void ItemActions::Activate(const Selection &selection)
{
    if (selection.Item.ActivatableType == ItemActivatableType::BossPage)
        return CombinePages(selection);
    HidePopup();
    InventoryItemActivationView::Instance().ActivateCosmeticScroll(
        selection.Item,
        [](const Item &scroll, const Item &item) { Popups::Open<CosmeticItemCreationPopup>(item, scroll); });
}

void ItemActions::RemoveCosmeticEffect(const Selection &equipment)
{
    if (CheckSpaceForOriginal(equipment.Item))
        Popups::Ask("are_you_sure", [&item = equipment.Item] { ClearEffect(item); },
                    {.actionKey = "remove_cosmetic_effect"});
}
