/*
 * Fills the loot popup from the receivers that ClanEventFight holds, then chooses the hint and the
 * title before showing it.
 */
#include "screens/clanevents/events/ClanCombatLootEventFinishedPopup.h"

#include <algorithm>

#include "data/clanevents/ClanEventRules.h"
#include "data/skilling/JobTask.h"
#include "state/clanevents/ClanEventFight.h"
#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"

ClanCombatLootEventFinishedPopup::ClanCombatLootEventFinishedPopup()
{
}

void ClanCombatLootEventFinishedPopup::Setup(bool isAtTheEnd)
{
    const auto &receivers = ClanEventFight::Instance().LootReceivers();
    players.Fill(receivers);
    const bool hasLoot = std::ranges::any_of(
        receivers, [](const auto &receiver) { return PlayerData::IsOwnName(receiver.Username); });
    // Someone without loot and with a full inventory is told that rewards wait, even if others
    // have received loot. With free space, the hint appears only if nobody has received anything.
    const bool lootWaits = !hasLoot && Inventory().IsFull();
    noRewards.SetVisible(receivers.empty() || lootWaits);
    noRewards.SetMarkup(Markup::Localized(lootWaits ? "minigame_rewards_wait" : "minigame_no_rewards"));
    // The enemy is looked up only at the end, so a popup opened earlier has the plain loot title
    // and doesn't announce a defeat.
    const auto *enemy = isAtTheEnd ? ClanEventRules::FindEnemy() : nullptr;
    title.SetMarkup(enemy ? Markup::Localized("boss_defeated_title", {Markup::Localized(enemy->Name)})
                          : Markup::Localized("loot"));
    Show();
}
