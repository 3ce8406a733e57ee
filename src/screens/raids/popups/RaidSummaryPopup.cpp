/*
 * Builds the result list of a finished raid by matching each reward with its player. The matches
 * go into one of two row lists, depending on whether the raid is the citadel, and the other list
 * is filled with nothing so that a reused popup shows no rows of an earlier raid. The note about
 * waiting rewards concerns only the local player's inventory.
 */
#include "screens/raids/popups/RaidSummaryPopup.h"

#include <algorithm>

#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
// The index starts at 0 and the display at 1, so index 0 gives "1. " before the name.
std::string DescribeName(size_t index, const RaidPlayer &player)
{
    return std::to_string(index + 1) + ". " + player.Username;
}

/// Returns true if the inventory has no free slot for the reward, which the server will send next.
bool LacksSpaceForReward(const RaidManager::Rewards &rewards)
{
    // Both lookups may fail: the player may have no reward, or the item may be unknown. Either
    // case counts as not lacking space.
    const auto *reward = rewards.Find(PlayerData::Instance().Username);
    const auto *item = reward ? ItemDatabase::FindItem(reward->Item) : nullptr;
    return item && !Inventory().CanAddItem(*item, reward->Amount);
}
} // namespace

void RaidSummaryPlayerEntry::Setup(size_t index, const RaidPlayer &player, const ItemIdWithCost &reward)
{
    name.SetText(DescribeName(index, player));
    damageDealt.SetText(std::to_string(player.DamageDealt));
    damageTaken.SetText(std::to_string(player.DamageTaken));
    loot.Setup(reward);
}

void Raid2SummaryPlayerEntry::Setup(size_t index, const RaidPlayer &player, const ItemIdWithCost &reward)
{
    name.SetText(DescribeName(index, player));
    contribution.SetText(GetLocalizedValue("contribution_x", std::to_string(player.PointContribution)));
    loot.Setup(reward);
}

/// Lists the players in the order of `rewards`. Omits players who have left the raid.
void RaidSummaryPopup::Setup(const RunningRaid &raid, const RaidManager::Rewards &rewards)
{
    // Holds references into `raid` and `rewards`, so it must not outlive this call.
    struct Winner {
        size_t Index;
        const RaidPlayer &Player;
        const ItemIdWithCost &Reward;
    };
    std::vector<Winner> winners;
    for (const auto &[username, reward] : rewards)
        if (const auto player = raid.Find(username))
            winners.push_back(
                {size_t(std::ranges::find(raid.Players, player) - raid.Players.begin()), *player, reward});
    const auto fill = [](auto &row, const Winner &winner) {
        row.Setup(winner.Index, winner.Player, winner.Reward);
    };
    const std::vector<Winner> none;
    fighters.Fill(raid.IsCitadel() ? none : winners, fill);
    guardians.Fill(raid.IsCitadel() ? winners : none, fill);
    // Measured up to the moment of this call, so the displayed time does not run on while the
    // popup is open.
    timeTaken.SetText(GetLocalizedValue(
        "time_taken", LocalizationManager::GetLocalizedTimerWithTwoValues(raid.StartTime, GameTime::Now())));
    rewardWaits.SetVisible(LacksSpaceForReward(rewards));
    rewardWaits.SetText(GetLocalizedValue("minigame_rewards_wait"));
    Show();
}
