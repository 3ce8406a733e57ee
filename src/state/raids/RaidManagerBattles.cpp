#include <algorithm>

#include "base/Log.h"
#include "data/combat/CombatExperience.h"
#include "data/items/ItemDatabase.h"
#include "data/raids/RaidFighting.h"
#include "engine/Clock.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidManager.h"

namespace
{
constexpr double EatingSeconds = 0.6;

/// Returns the enemies of the next battle. Logs and skips ids that the game data does not contain.
std::vector<const JobTask *> FindEnemies(const RunningRaid &raid, const std::vector<std::uint8_t> &ids)
{
    const bool isBoss = raid.Nodes.GetNextPhase() == RaidPhase::Boss;
    const auto &possibleEnemies = isBoss ? raid.LevelInfo.Bosses : raid.LevelInfo.Enemies;
    std::vector<const JobTask *> enemies;
    for (const int id : ids) {
        const auto found = std::ranges::find(possibleEnemies, id, &JobTask::TaskId);
        if (found != possibleEnemies.end())
            enemies.push_back(&*found);
        else
            Log::Error("Could not find enemy task with id: " + std::to_string(id));
    }
    return enemies;
}
} // namespace

void RaidManager::SubscribeToBattles()
{
    Subscribe(NetworkEvents::OnRaidCombatStarted, [this](const auto &message) { OnCombatStarted(message); });
    Subscribe(NetworkEvents::OnRaidPlayerAttackedEnemy, [this](const auto &hit) { OnPlayerHitEnemy(hit); });
    Subscribe(NetworkEvents::OnRaidEnemyAttackedPlayers,
              [this](const auto &message) { OnEnemyAttack(message); });
    Subscribe(NetworkEvents::OnRaidCitadelHitEnemy, [this](const auto &hit) { OnCitadelHitEnemy(hit); });
    Subscribe(NetworkEvents::OnEnemiesHitCitadel, [this] { OnEnemiesHitCitadel(); });
}

void RaidManager::OnCombatStarted(const RaidPartyStartCombatMessage &message)
{
    if (!raid || raid->IsCitadel())
        return;
    if (raid->Nodes.GetNextPhase() == RaidPhase::None)
        return Log::Error("Could not get next phase");
    FinishAttack();
    for (const auto &player : raid->Players) {
        player->Health = RaidFighting::RecoverHealth(player->Health, player->MaxHealth);
        player->Activity.reset();
        player->LastAttackTime = Clock::Now();
    }
    TaskChoice.OnEnded();
    const auto tasks = FindEnemies(*raid, message.FirstBatchOfEnemyIds);
    const auto intervals = RaidFighting::GetAttackIntervals(tasks);
    raid->Enemies.clear();
    for (size_t i = 0; i < tasks.size(); ++i)
        raid->Enemies.push_back({tasks[i], tasks[i]->EnemyHealth, intervals[i] / 1000.0});
    raid->LastAttackTimeOfEnemies = Clock::Now();
    StartNextNode();
    OnNodeChanged();
}

/// Applies a player's attack. If the enemy's index is invalid, only applies the used ammunition and the
/// experience, because the server has applied them too.
void RaidManager::OnPlayerHitEnemy(const RaidPlayerAttackEnemyMessage &hit)
{
    if (!raid)
        return;
    if (hit.EnemyIndex < raid->Enemies.size()) {
        auto &health = raid->Enemies[hit.EnemyIndex].Health;
        health = std::max(0, health - hit.Damage);
        OnEnemyHit(hit.EnemyIndex, hit.Damage);
    } else {
        Log::Error("The raid has no enemy with the index " + std::to_string(hit.EnemyIndex));
    }
    if (hit.UsedAmmoItemId > 0)
        RemoveFromVault(hit.UsedAmmoItemId, 1);
    const auto player = raid->Find(hit.PlayerUsername);
    if (!player)
        return;
    player->OnHitEnemy(hit.Damage);
    if (!player->IsLocalPlayer())
        return;
    const auto *weapon = player->GetItemInSlot(EquipmentSlot::RightHand);
    for (const auto &gain :
         CombatExperience::OfHit(hit.Damage, weapon ? weapon->Style : AttackStyle::None).Gains)
        PlayerData::Instance().Skills.AddExperience(gain.Skill, gain.Amount, true);
}

/// Applies the hits of an enemy attack one after the other, with a pause whenever a player eats. If some hits
/// of the previous attack are still waiting, applies them immediately.
void RaidManager::OnEnemyAttack(const RaidEnemyAttackPlayersMessage &message)
{
    if (!raid)
        return;
    FinishAttack();
    for (const auto &[username, hit] : message.DamagedPlayers)
        attack.Hits.emplace_back(username, hit);
    attackRoutine.Start(ApplyHitsWithPauses());
}

Routine<> RaidManager::ApplyHitsWithPauses()
{
    while (ApplyHitsUntilPlayerEats())
        co_await Clock::Seconds(EatingSeconds);
}

/// Applies the remaining hits until a player eats. Then returns true, so that the caller can wait. Returns
/// false if all hits are applied.
bool RaidManager::ApplyHitsUntilPlayerEats()
{
    if (const auto *food = std::exchange(attack.Food, nullptr))
        attack.EatingPlayer->AddHealth(food->HealthAppliedOnConsume);
    while (!attack.Hits.empty()) {
        const auto [username, hit] = attack.Hits.front();
        attack.Hits.pop_front();
        attack.EatingPlayer = raid->Find(username);
        if (attack.EatingPlayer)
            attack.EatingPlayer->TakeDamage(hit.Damage);
        if (hit.FoodIdConsumed <= 0)
            continue;
        RemoveFromVault(hit.FoodIdConsumed, 1);
        attack.Food = attack.EatingPlayer ? ItemDatabase::FindItem(hit.FoodIdConsumed) : nullptr;
        if (attack.Food)
            return true;
    }
    return false;
}

/// Applies all remaining hits without waiting.
void RaidManager::FinishAttack()
{
    attackRoutine.Stop();
    while (raid && ApplyHitsUntilPlayerEats()) {
    }
}

void RaidManager::OnCitadelHitEnemy(const RaidCitadelHitEnemyMessage &hit)
{
    if (!raid || !raid->IsCitadel())
        return;
    if (size_t(hit.EnemyType) >= CitadelFortress::EnemyTypes.size())
        return Log::Error("The citadel has no such enemies: " + std::to_string(int(hit.EnemyType)));
    raid->Fortress->AttackEnemies(hit.EnemyType, hit.EnemiesKilled);
    raid->LastAttackTimeOfFortress = Clock::Now();
    OnFortressChanged();
}

void RaidManager::OnEnemiesHitCitadel()
{
    if (!raid || !raid->IsCitadel())
        return;
    raid->Fortress->TakeEnemyAttack();
    raid->LastAttackTimeOfEnemies = Clock::Now();
    OnFortressHit();
}
