#include "server/combat/OfflineFight.h"

#include "base/MapValues.h"
#include "base/NumericExtensions.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"

namespace
{
using FightReport = CombatOfflineProgressNetwork;

using KillHandler = std::function<void(const JobTask &, const PlayerHit &)>;
using Milliseconds = std::chrono::duration<double, std::milli>;

void AddToReport(const PlayerHit &hit, Player &player, FightReport &report, const KillHandler &onKill)
{
    report.UsedAmmoAmount += hit.UsesAmmunition;
    if (hit.Loot)
        player.Loot.Add(hit.Loot->ItemId, hit.Loot->Amount);
    if (!hit.Kills())
        return;
    ++FindOrAdd(report.MonsterKillsByTaskId, player.Fight->TaskId);
    onKill(TaskDatabase::GetTask(TaskType::Combat, player.Fight->TaskId), hit);
}

void AddToReport(const EnemyAttack &attack, Player &, FightReport &report, const KillHandler &)
{
    const auto &hit = attack.front(); // offline, the player fights alone
    if (hit.FoodItemId > 0)
        ++FindOrAdd(report.ConsumedFood, hit.FoodItemId);
    report.PlayerDied = report.CombatEnded = hit.Kills();
}

/// Returns whether to calculate the odds of all later hits again, because levels or potions may have changed.
/// To save time, only returns true after a kill.
bool MayChangeOdds(const PlayerHit &hit)
{
    return hit.Kills();
}
bool MayChangeOdds(const EnemyAttack &)
{
    return false;
}

/// Fights one type of monster until the time is over, the player dies, or `onKill` sets another monster.
/// Returns how many milliseconds that took.
///
/// The game time advances with each attack, so that potions and daily quests end when they should.
double FightMonster(Player &player, double milliseconds, Random &random, FightReport &report,
                    const KillHandler &onKill)
{
    const auto startTime = GameTime::Now();
    const auto [taskId, weakness, inGroup, leads] = *player.Fight;
    Fight fight(TaskDatabase::GetTask(TaskType::Combat, taskId), weakness, random);
    fight.Join(player);
    while (!report.CombatEnded && player.Fight->TaskId == taskId) {
        const double next = fight.ElapsedMilliseconds() + fight.MillisecondsToNextHit();
        if (next > milliseconds)
            return milliseconds;
        GameTime::Set(startTime + std::chrono::round<TimeSpan>(Milliseconds(next)));
        std::visit(
            [&](const auto &hit) {
                AddToReport(hit, player, report, onKill);
                if (MayChangeOdds(hit))
                    fight.UpdateOdds();
            },
            fight.NextHit());
    }
    return fight.ElapsedMilliseconds();
}

void ContinueFight(Player &player, double milliseconds, Random &random, FightReport &report,
                   const KillHandler &onKill)
{
    double elapsed = 0;
    while (!report.CombatEnded && elapsed < milliseconds)
        elapsed += FightMonster(player, milliseconds - elapsed, random, report, onKill);
    report.TaskId = std::uint8_t(player.Fight->TaskId);
    if (report.PlayerDied)
        report.TimeOfDeathMilliseconds = elapsed;
}

void ReportExperience(const Player &player, const OrderedMap<Skill, double> &experiencesBefore,
                      FightReport &report)
{
    for (const auto &[skill, experience] : player.Experiences) {
        const double gained = experience - experiencesBefore.At(skill);
        if (gained <= 0)
            continue;
        report.ExperiencesReceived.Set(std::uint8_t(skill), NumericExtensions::RoundToInt(gained));
        if (const int levels =
                player.GetLevel(skill) - SkillManager::GetLevelForExperience(experiencesBefore.At(skill)))
            report.LevelsReceived.Set(std::uint8_t(skill), levels);
    }
}

/// Returns what the stacks are worth in gold.
std::int64_t GetValue(const auto &stacks)
{
    std::int64_t value = 0;
    for (const auto &[itemId, amount] : stacks)
        if (const auto *item = ItemDatabase::FindItem(itemId))
            value += std::int64_t(amount) * item->BaseValue;
    return value;
}

/// Moves the loot into the inventory, and then unequips used-up ammunition. The client does the same in this
/// order, so that all items get the same slots. Loot that does not fit stays in the loot bag.
void CollectLoot(Player &player, FightReport &report)
{
    for (const auto &[itemId, amount] : player.Loot.Stacks())
        report.ReceivedLoot.Set(itemId, int(amount));
    player.CollectAllLoot(player);
    if (report.UsedAmmoAmount > 0)
        player.UnequipUsedUpAmmunition();
}
} // namespace

void CatchUpOfflineFight(Player &player, double seconds, Random &random, LoginDataMessage &snapshot,
                         const KillHandler &onKill)
{
    const auto experiencesBefore = player.Experiences;
    const int pointsBefore = player.Exterminating.Points;
    const Belongings belongingsBefore = player;
    auto &report = snapshot.CombatOfflineProgress.emplace();
    GameTime::RunAsOf(player.LastSeen,
                      [&] { ContinueFight(player, seconds * 1000, random, report, onKill); });
    report.ExterminatingPointsReceived = player.Exterminating.Points - pointsBefore;
    ReportExperience(player, experiencesBefore, report);
    const auto lootValue = GetValue(player.Loot.Stacks()) - GetValue(belongingsBefore.Loot.Stacks());
    // A player who has died gets the food back if it was worth more than the loot. The monster may have been
    // chosen for a group, and be too strong for one player.
    if (report.PlayerDied && lootValue < GetValue(report.ConsumedFood)) {
        player.Inventory = belongingsBefore.Inventory; // only eating has changed it since then
        report.ConsumedFood.Clear();
    }
    CollectLoot(player, report);
    snapshot.Health = player.Health;
    if (report.CombatEnded)
        player.Fight.reset();
}

void CollectLootAfterFight(Player &player, LoginDataMessage &snapshot)
{
    const auto fight = *std::exchange(player.Fight ? player.Fight : player.EndedFight, std::nullopt);
    if (player.Loot.IsEmpty())
        return;
    auto &report = snapshot.CombatOfflineProgress.emplace();
    report.TaskId = std::uint8_t(fight.TaskId);
    report.CombatEnded = true;
    CollectLoot(player, report);
}
