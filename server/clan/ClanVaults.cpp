#include "server/clan/ClanVaults.h"

#include <algorithm>

#include "base/NumberFormat.h"
#include "data/inventory/InventoryLimits.h"
#include "data/items/ItemUse.h"
#include "data/market/TradeRules.h"
#include "messages/ClanMessages.h"

namespace
{
bool IsGold(const Item &item)
{
    return item.ItemId == ItemDatabase::GOLD_ITEM_ID;
}

/// Returns the item. Throws ClanRequestError if it does not exist, or if the amount is not positive.
const Item &GetValidItem(int itemId, int amount)
{
    const auto *item = ItemDatabase::FindItem(itemId);
    if (!item || amount <= 0)
        throw ClanRequestError();
    return *item;
}

void CheckVaultSpace(const Guild &guild, const Item &item, int amount)
{
    using enum ErrorType;
    if (!guild.HasRoomInVault(item, amount))
        throw ClanRequestError(IsGold(item) ? ActionWouldPutPlayerAboveItemLimit : ClanVaultFull);
    const auto *stored = guild.Vault.Items.Find(item.ItemId);
    if (stored && *stored > InventoryLimits::MaxStack() - amount)
        throw ClanRequestError(ActionWouldPutPlayerAboveItemLimit);
}

/// For example: `Ann put 40 × spruce plank into the vault.`
void AddLogEntry(Clan &clan, const Player &player, const char *verb, const Item &item, int amount,
                 const char *suffix)
{
    auto name = item.Name;
    std::ranges::replace(name, '_', ' ');
    clan.AddLogEntry(player.Username,
                     player.Username + verb + NumberFormat::Grouped(amount) + " × " + name + suffix);
}

void Deposit(Clan &clan, Player &player, const SendItemToGuildMessage &request)
{
    const auto &item = GetValidItem(request.ItemId, request.ItemAmount);
    if (player.GetItemAmount(item.ItemId) < request.ItemAmount || !ItemUse::FitsIntoClanVault(item) ||
        (!IsGold(item) && !ItemUse::MayBeGivenAway(item, player.Created)))
        throw ClanRequestError();
    CheckVaultSpace(clan.Guild, item, request.ItemAmount);
    player.RemoveItem(item.ItemId, request.ItemAmount);
    clan.Guild.Vault.AddItem(item, request.ItemAmount);
    AddLogEntry(clan, player, " put ", item, request.ItemAmount, " into the vault.");
}

void Withdraw(Clan &clan, Player &player, const WithdrawItemFromGuildMessage &request)
{
    const auto &item = GetValidItem(request.ItemId, request.ItemAmount);
    if (!clan.Guild.PlayerHasVaultAccess(player.Username) ||
        !clan.Guild.Vault.HasEnoughOfItem(item, request.ItemAmount))
        throw ClanRequestError();
    if (!player.AddItem(TradeRules::GetReceivedItemId(item.ItemId), request.ItemAmount))
        throw ClanRequestError(ErrorType::InventoryTooFull);
    clan.Guild.Vault.RemoveItem(item, request.ItemAmount);
    AddLogEntry(clan, player, " took ", item, request.ItemAmount, " out of the vault.");
}
} // namespace

void AddClanVaultHandlers(Clans &clans, GameServer &gameServer, Quests &quests)
{
    clans.Handle<RequestGuildVaultMessage>(ClanRight::Member, [&](Clan &clan, auto &member, auto &) {
        gameServer.Notify(member, GuildVaultMessage{.Vault = clan.Guild.Vault.Items});
    });
    const auto notifyAfter = [&clans](auto change) {
        return [&clans, change](Clan &clan, Player &member, auto request) {
            change(clan, member, request);
            request.Username = member.Username;
            clans.Notify(clan, request);
        };
    };
    clans.Handle<SendItemToGuildMessage>(
        ClanRight::Member, [&, deposit = notifyAfter(Deposit)](auto &clan, auto &member, auto &request) {
            deposit(clan, member, request);
            quests.Count(member, QuestFilters::OfType(QuestType::SendItemToClanVault));
        });
    clans.Handle<WithdrawItemFromGuildMessage>(ClanRight::Member, notifyAfter(Withdraw));
}
