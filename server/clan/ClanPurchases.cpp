#include "server/clan/ClanPurchases.h"

#include <algorithm>

#include "data/clan/ClanPrice.h"
#include "data/player/UpgradeDatabase.h"
#include "messages/ClanMessages.h"
#include "messages/ItemMessages.h"

namespace
{
/// Returns the upgrade if the clan can still buy it and the member may do so, otherwise `nullptr`.
const Upgrade *FindAvailableUpgrade(const Guild &guild, const Player &buyer, UpgradeType type)
{
    const auto &upgrades = UpgradeDatabase::ClanUpgradeList;
    const auto found = std::ranges::find(upgrades, type, &Upgrade::Type);
    if (found == upgrades.end() || guild.UpgradeIsUnlocked(type) || !guild.UpgradeIsAvailable(type) ||
        !(*found)->IsFor(buyer.GameMode))
        return nullptr;
    return *found;
}
} // namespace

void AddClanPurchaseHandlers(Clans &clans)
{
    clans.Handle<PurchaseGuildHouseMessage>(ClanRight::Admin, [&](Clan &clan, auto &buyer, auto &request) {
        const auto *house = clan.Guild.NextHouse();
        if (!house || !ClanPrice(*house).CanBePaidBy(clan.Guild))
            throw ClanRequestError();
        clan.Guild.PurchaseNextHouse();
        clan.AddLogEntry(buyer.Username, buyer.Username + " bought a better house.");
        clans.Notify(clan, request);
    });
    clans.Handle<PurchaseClanUpgradeMessage>(ClanRight::Admin, [&](Clan &clan, auto &buyer, auto &request) {
        const auto *upgrade = FindAvailableUpgrade(clan.Guild, buyer, request.Upgrade);
        if (!upgrade || !ClanPrice(*upgrade).CanBePaidBy(clan.Guild))
            throw ClanRequestError();
        clan.Guild.PurchaseUpgrade(*upgrade);
        clan.AddLogEntry(buyer.Username, buyer.Username + " bought an upgrade.");
        clans.Notify(clan, ClanUpgradePurchasedMessage{.Upgrade = request.Upgrade});
    });
}
