/*
 * Draws the vault tab from the clan's data: the items, the gold and the numbers of used and
 * purchased slots. Showing the tab requests the items, and events about the vault and the clan run
 * the refresh that displays them. Gold has its own item ID, so it uses the same withdrawal popup
 * as the items.
 */
#include "screens/clan/GuildVaultUI.h"

#include "base/NumericExtensions.h"
#include "screens/clan/VaultItemInteractionPopup.h"
#include "screens/inventory/InventoryManagementPopup.h"
#include "state/clan/ClanVault.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

GuildVaultUI::GuildVaultUI(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(gold.OnClick,
                [] { VaultItemInteractionPopup::Open(ItemDatabase::GetItem(ItemDatabase::GOLD_ITEM_ID)); });
    WhileActive(manage.OnClick, [] { Popups::Prepare<InventoryManagementPopup>().SetupForClanVault(); });
    KeepFresh([this] { Refresh(); }, ClanVault::OnVaultUpdated, GuildManager::OnGuildJoinedOrLeft,
              GuildManager::OnGuildDetailsChanged);
}

void GuildVaultUI::OnShown()
{
    ClanVault::Instance().RequestItems();
}

void GuildVaultUI::Refresh()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    // Items that are missing in the game data occupy a slot, but are not shown.
    std::vector<GuildVaultItem::Stack> knownItems;
    for (const auto &[itemId, amount] : guild->Vault.Items)
        if (const auto *item = ItemDatabase::FindItem(itemId))
            knownItems.emplace_back(item, amount);
    // Must run before the list is moved into `items`, because the moved vector no longer tells
    // whether there were items. The text also appears if the vault holds only unknown items.
    emptyText.SetVisible(knownItems.empty());
    items.Fill(std::move(knownItems));

    gold.SetText(NumericExtensions::ToKMB(guild->Vault.Gold));
    gold.SetInteractable(guild->Vault.Gold > 0);
    // Counts the unknown items too. With 5 stacks, one of them unknown, 4 are shown and 5 slots
    // are used.
    usedSlots.SetMarkup(
        Markup::Localized("total_space", {guild->Vault.Items.Size(), guild->GetMaxStorageCount()}));
    purchasedSlots.SetMarkup(
        Markup::Localized("purchased_clan_vault_space",
                          {guild->PurchasedClanVaultSlots, guild->GetMaxPurchasableVaultSlots()}));
}
