#include "server/raids/RaidRun.h"

#include <algorithm>
#include <set>

#include "base/MapValues.h"
#include "data/combat/WeightedItemLoot.h"
#include "data/raids/RaidFighting.h"
#include "engine/AtTime.h"
#include "server/party/RewardDelivery.h"

namespace
{
RaidNodes CreateNodes(RaidType type)
{
    using enum RaidPhase;
    if (type == RaidType::GuardiansOfTheCitadel) // one battle against each type of enemy
        return RaidNodes(
            {InitialPreparation, Battle, SubsequentPreparation, Battle, SubsequentPreparation, Battle, End});
    return RaidNodes({InitialPreparation, Battle, SubsequentPreparation, Battle, Boss, End});
}
} // namespace

RaidRun::RaidRun(GameServer &gameServer, ClanCups &cups, Random &random, const RaidsLevelInfo &level,
                 const std::vector<Player *> &party, const double &speed)
    : gameServer(gameServer), cups(cups), random(random), level(level), speed(speed),
      nodes(CreateNodes(level.RaidType)), vault(level.RaidType, party.size())
{
    for (auto *player : party)
        this->party.push_back(std::make_unique<RaidRunMember>(*player));
    // The number of besiegers is the same for each size of the party. In a larger party, each crafted item
    // strengthens the fortress less, so the siege is equally difficult.
    const int besiegers = level.BaseEnemyAmountInBattlePhase;
    if (level.RaidType == RaidType::GuardiansOfTheCitadel)
        fortress.emplace(level, CitadelFortress::PerEnemyType{besiegers, besiegers, besiegers});
}

void RaidRun::Begin()
{
    startTime = Clock::Now();
    StartRaidMessage message{.RaidType = level.RaidType, .Nodes = nodes.All()};
    if (fortress) {
        message.MeleeEnemies = fortress->EnemiesLeft(RaidCitadelEnemyType::Melee);
        message.ArcheryEnemies = fortress->EnemiesLeft(RaidCitadelEnemyType::Archery);
        message.MagicEnemies = fortress->EnemiesLeft(RaidCitadelEnemyType::Magic);
    }
    NotifyAll(message);
    progress.Start(Play());
}

Routine<> RaidRun::Play()
{
    co_await Prepare(level.PreparationTimeSeconds);
    while (!isOver) {
        co_await (fortress ? Besiege() : Fight());
        // Tests and the console can set `decidedOutcome`. That ends the whole siege, not only the current
        // battle.
        const auto next = fortress && decidedOutcome ? RaidPhase::End : nodes.GetNextPhase();
        if (IsLost() || next == RaidPhase::End || next == RaidPhase::None) {
            Finish(!IsLost());
            co_return;
        }
        if (!RaidNodes::IsPreparation(next)) // there is no preparation before the boss fight
            continue;
        nodes.Advance();
        NotifyAll(StartRaidPhaseMessage{.Phase = next});
        co_await Prepare(level.SubsequentPreparationTimeSeconds);
    }
}

/// Waits in short steps, because `EndPreparation` can end the preparation early.
Routine<> RaidRun::Prepare(int seconds)
{
    constexpr double step = 0.5;
    preparationEnd = Clock::Now() + seconds / speed;
    while (Clock::Now() < preparationEnd)
        co_await Clock::Seconds(std::min(step, preparationEnd - Clock::Now()));
}

size_t RaidRun::CountEnemies() const
{
    if (nodes.GetCurrentPhase() == RaidPhase::Boss)
        return 1;
    return std::max<size_t>(1, party.size() * level.BaseEnemyAmountInBattlePhase / 2);
}

/// Returns the enemies of the current battle, alternating between their types.
std::vector<JobTask> RaidRun::ChooseEnemies() const
{
    const auto &candidates = nodes.GetCurrentPhase() == RaidPhase::Boss ? level.Bosses : level.Enemies;
    std::vector<JobTask> enemies;
    for (size_t i = 0; i < CountEnemies() && !candidates.empty(); ++i)
        enemies.push_back(RaidFighting::RaiseOffensiveLevels(
            candidates[i % candidates.size()], nodes.GetEnemyOffensiveStatsBoostPercentage(level)));
    return enemies;
}

Routine<> RaidRun::Fight()
{
    for (const auto &member : party)
        if (member->Activity != TaskType::None)
            Stop(*member);
    for (const auto &member : party)
        member->Health = RaidFighting::RecoverHealth(member->Health, member->MaxHealth);
    nodes.Advance();
    const auto enemies = ChooseEnemies();
    RaidPartyStartCombatMessage message;
    for (const auto &enemy : enemies)
        message.FirstBatchOfEnemyIds.push_back(std::uint8_t(enemy.TaskId));
    NotifyAll(message);
    decidedOutcome.reset();
    fight.emplace(party, vault, enemies, random);
    while (!decidedOutcome && !fight->IsWon() && !fight->IsLost()) {
        co_await AtTime(Clock::Now() + fight->MillisecondsToNextHit() / 1000 / speed);
        if (!decidedOutcome && !fight->IsLost()) // the last living member may have left
            std::visit([this](const auto &attack) { Notify(attack); }, fight->NextHit());
    }
}

bool RaidRun::IsLost() const
{
    if (decidedOutcome)
        return !*decidedOutcome;
    return fortress ? fortress->IsLost() : fight->IsLost();
}

void RaidRun::Notify(const RaidFight::PlayerHit &attack) const
{
    NotifyAll(RaidPlayerAttackEnemyMessage{.PlayerUsername = attack.Member.Player.Username,
                                           .EnemyIndex = std::uint8_t(attack.Enemy),
                                           .Damage = std::uint8_t(attack.Damage),
                                           .UsedAmmoItemId = attack.ArrowItemId});
}

void RaidRun::Notify(const RaidFight::EnemyHit &attack) const
{
    RaidEnemyAttackPlayersMessage message;
    for (const auto &hit : attack)
        message.DamagedPlayers.Add(hit.Victim.Player.Username,
                                   {.Damage = std::uint8_t(hit.Damage), .FoodIdConsumed = hit.FoodItemId});
    NotifyAll(message);
}

/// Runs one battle of a siege, while the members continue their tasks. In each battle the fortress fights one
/// type of enemy, and the next type attacks after a preparation. So a siege takes some minutes, even if the
/// fortress kills its enemies quickly.
Routine<> RaidRun::Besiege()
{
    nodes.Advance();
    NotifyAll(StartRaidPhaseMessage{.Phase = RaidPhase::Battle});
    decidedOutcome.reset();
    const auto type =
        CitadelFortress::EnemyTypes.at(size_t(nodes.GetCurrentPhaseNumber(RaidPhase::Battle) - 1));
    const double enemyInterval = std::max(1, level.CitadelEnemyAttackSpeedMs);
    const double citadelInterval = std::max(1, level.CitadelAttackSpeedMs);
    double currentTime = 0, nextEnemyAttack = enemyInterval, nextCitadelAttack = citadelInterval;
    while (!decidedOutcome && fortress->EnemiesLeft(type) > 0 && !fortress->IsLost()) {
        const double next = std::min(nextEnemyAttack, nextCitadelAttack);
        co_await AtTime(Clock::Now() + (next - currentTime) / 1000 / speed);
        currentTime = next;
        if (nextEnemyAttack <= nextCitadelAttack) {
            nextEnemyAttack += enemyInterval;
            fortress->TakeEnemyAttack();
            NotifyAll(RaidEnemyHitCitadelMessage());
            continue;
        }
        nextCitadelAttack += citadelInterval;
        const int killed = std::min(fortress->GetEnemiesKilledPerHit(), fortress->EnemiesLeft(type));
        const RaidCitadelHitEnemyMessage hit{.EnemyType = type,
                                             .EnemiesKilled = std::uint8_t(killed),
                                             .CitadelOffencePercentage =
                                                 std::uint8_t(fortress->GetFortressOffencePercentage())};
        fortress->AttackEnemies(type, killed);
        NotifyAll(hit);
    }
}

void RaidRun::Finish(bool won)
{
    isOver = true;
    for (const auto &member : party)
        member->TaskRoutine.Stop();
    if (!won)
        return NotifyAll(RaidPartyDefeatedMessage());
    const auto stat = level.RaidType == RaidType::GuardiansOfTheCitadel ? PvmStatType::GuardiansOfTheCitadel
                                                                        : PvmStatType::ReckoningOfTheGods;
    WeightedItemLoot rewards(Random(std::uint64_t(random.Next(1'000'000))));
    for (const auto &row : level.Rewards)
        rewards.AddEntry(row, row.Weight);
    RaidEndRunMessage message;
    std::set<const Guild *> clans; // each counts the raid once, like a boss that a group has killed
    for (const auto &member : party) {
        auto &player = member->Player;
        if (clans.insert(player.Clan.Guild).second)
            cups.CountRaid(player, stat, int((Clock::Now() - startTime) * 1000));
        ++FindOrAdd(player.Kills, stat);
        if (const auto reward = rewards.GetLoot(); reward && reward->ItemId != EnemyLoot::Nothing) {
            message.Rewards.Add(player.Username, {reward->ItemId, reward->ItemAmount});
            RewardDelivery::Award(player, reward->ItemId, reward->ItemAmount);
        }
    }
    NotifyAll(message);
}

RaidRunMember *RaidRun::Find(const Player &player) const
{
    const auto found =
        std::ranges::find_if(party, [&](const auto &member) { return &member->Player == &player; });
    return found == party.end() ? nullptr : found->get();
}

std::uint8_t RaidRun::IndexOf(const RaidRunMember &member) const
{
    return std::uint8_t(
        std::ranges::find_if(party, [&](const auto &other) { return other.get() == &member; }) -
        party.begin());
}

void RaidRun::Leave(const Player &player)
{
    std::erase_if(party, [&](const auto &member) { return &member->Player == &player; });
    if (std::ranges::all_of(party, [](const auto &member) { return member->Player.IsBot(); })) {
        isOver = true;
        progress.Stop();
        for (const auto &member : party)
            member->TaskRoutine.Stop();
    }
}
