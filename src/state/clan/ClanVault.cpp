#include "state/clan/ClanVault.h"

#include "base/NumberFormat.h"
#include "data/items/ItemDatabase.h"
#include "data/market/TradeRules.h"
#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "state/account/AccountAge.h"
#include "state/account/Achievements.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;
using ItemDatabase::GOLD_ITEM_ID;
using ToastType = TogglableSoftMessagePopupType;

namespace
{
void ShowVaultToast(std::string_view key, const std::string &member, int amount, const Item &item,
                    ToastType type)
{
    Popups::ShowLocalizedToast("guild_update", key, {member, NumberFormat::Grouped(amount), item},
                               {.type = type});
}
} // namespace

ClanVault::ClanVault()
{
    Subscribe(GuildManager::OnGuildJoinedOrLeft, [this] { itemsAreKnown = false; });
    Subscribe(NetworkEvents::OnItemSentToGuildVault, OnItemAdded);
    Subscribe(NetworkEvents::OnItemWithdrawnFromGuildVault, OnItemWithdrawn);
    Subscribe(NetworkEvents::OnGuildVaultInfoReceived, [this] {
        itemsAreKnown = true;
        Popups::HideLoading();
        OnVaultUpdated();
    });
}

void ClanVault::RequestItems() const
{
    if (!itemsAreKnown && GuildManager::FindOurGuild())
        NetworkClient::SendAndWait(RequestGuildVaultMessage());
}

bool ClanVault::CanAddItem(const Item &item, int amount)
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild || !PlayerData::Instance().Inventory.HasEnoughOfItem(item, amount, false, true))
        return false;
    const bool hasSpace = guild->HasRoomInVault(item, amount);
    if (item.ItemId == GOLD_ITEM_ID)
        return hasSpace;
    if (!hasSpace)
        Popups::ShowError("vault_is_full");
    return hasSpace && AccountAge::CheckCanGiveAway(item);
}

void ClanVault::AddItem(const Item &item, int amount)
{
    if (!GuildManager::FindOurGuild())
        return;
    NetworkClient::SendAndWait(SendItemToGuildMessage{.ItemId = item.ItemId, .ItemAmount = amount});
    Achievements::Unlock(AchievementType::SendItemToVault);
}

void ClanVault::TryWithdrawItem(const Item &item, int amount)
{
    const auto *guild = GuildManager::FindOurGuild();
    const auto &player = PlayerData::Instance();
    if (!guild)
        return;
    if (!guild->PlayerHasVaultAccess(player.Username))
        return Popups::ShowError("no_vault_access");
    if (!guild->Vault.HasEnoughOfItem(item, amount))
        return;
    if (!player.Inventory.CanAddItem(item, 1))
        return Popups::ShowLocalizedToast("inventory", "inventory_is_full2");
    NetworkClient::SendAndWait(WithdrawItemFromGuildMessage{.ItemId = item.ItemId, .ItemAmount = amount});
}

void ClanVault::Sort(const std::vector<ItemCategory> &orderedCategories)
{
    GuildManager::GetOurGuild().Vault.Sort(orderedCategories);
    OnVaultUpdated();
    Popups::ShowLocalizedToast("clan", "clan_vault_sorted");
}

void ClanVault::OnItemAdded(const SendItemToGuildMessage &message)
{
    auto &guild = GuildManager::GetOurGuild();
    const auto &item = GetItem(message.ItemId);
    if (PlayerData::IsOwnName(message.Username))
        PlayerData::Instance().Inventory.RemoveItem(item, message.ItemAmount);
    guild.Vault.AddItem(item, message.ItemAmount);
    ShowVaultToast("guild_member_added_item", message.Username.value_or(""), message.ItemAmount, item,
                   ToastType::clan_member_add_item_to_vault);
    OnVaultUpdated();
}

void ClanVault::OnItemWithdrawn(const WithdrawItemFromGuildMessage &message)
{
    auto &guild = GuildManager::GetOurGuild();
    const auto &stored = GetItem(message.ItemId);
    guild.Vault.RemoveItem(stored, message.ItemAmount);
    const bool isLocalPlayer = PlayerData::IsOwnName(message.Username);
    const auto &item = isLocalPlayer ? GetItem(TradeRules::GetReceivedItemId(message.ItemId)) : stored;
    if (isLocalPlayer)
        PlayerData::Instance().Inventory.AddItem(item, message.ItemAmount, true);
    ShowVaultToast("guild_member_withdrew_item", message.Username.value_or(""), message.ItemAmount, item,
                   ToastType::clan_member_withdraw_item_from_vault);
    OnVaultUpdated();
}
