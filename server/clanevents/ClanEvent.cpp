#include "server/clanevents/ClanEvent.h"

#include <algorithm>

#include "data/clanevents/ClanEventRules.h"
#include "data/combat/CombatExperience.h"
#include "data/combat/PlayerCombatCalc.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/JobTask.h"
#include "engine/Clock.h"
#include "server/party/RewardDelivery.h"

ClanEvent::ClanEvent(std::string clanName, ClanEventType type, ::Skill skill,
                     const std::vector<Player *> &players, Random &random)
    : ClanName(std::move(clanName)), Type(type), Skill(skill), LastAttackTime(Clock::Now()),
      enemy(ClanEventRules::FindEnemy()), loot(Random(std::uint64_t(random.Next(1'000'000))))
{
    for (auto *player : players) {
        const int power =
            !ClanEventRules::IsCombatEvent(type) ? ClanEventRules::CalculateTotalPower(skill, *player)
            : enemy ? PlayerCombatCalc::GetMaximumHit(*enemy, enemy->AttackStyleWeakness, *player).Damage
                    : 0;
        members.push_back(
            {.Player = player, .Index = std::uint8_t(members.size()), .ProgressPerRound = power});
    }
    if (!enemy)
        return;
    EnemyHealth = ClanEventRules::CalculateEnemyHealth(enemy->EnemyHealth, int(members.size()));
    for (const auto &row : enemy->Loot)
        loot.AddEntry(row, row.Weight);
}

std::vector<Player *> ClanEvent::Players() const
{
    std::vector<Player *> players;
    for (const auto &member : members)
        if (!member.IsOffline)
            players.push_back(member.Player);
    return players;
}

bool ClanEvent::Has(const Player &player) const
{
    return std::ranges::find(members, &player, &Member::Player) != members.end();
}

void ClanEvent::Remove(const Player &player)
{
    std::erase_if(members, [&](const Member &member) { return member.Player == &player; });
}

std::vector<NetworkMinigamePlayer> ClanEvent::Describe() const
{
    std::vector<NetworkMinigamePlayer> players;
    for (const auto &member : members)
        players.push_back({.Username = member.Player->Username,
                           .SkillLevel = member.Player->GetLevel(Skill),
                           .AttackPower = member.ProgressPerRound,
                           .CurrentProgress = member.Progress});
    return players;
}

const ClanEvent::Member &ClanEvent::SetOffline(const Player &player, bool isOffline)
{
    auto &member = *std::ranges::find(members, &player, &Member::Player);
    member.IsOffline = isOffline;
    member.ProgressPerRound = isOffline ? 0 : ClanEventRules::CalculateTotalPower(Skill, player);
    return member;
}

std::vector<const ClanEvent::Member *> ClanEvent::RunSkillingRound()
{
    std::vector<const Member *> changed;
    LastAttackTime = Clock::Now();
    for (auto &member : members) {
        if (member.IsOffline)
            continue;
        ++member.SkillingRounds;
        member.Progress += member.ProgressPerRound;
        const int power = ClanEventRules::CalculateTotalPower(Skill, *member.Player);
        if (std::exchange(member.ProgressPerRound, power) != power)
            changed.push_back(&member);
    }
    return changed;
}

double ClanEvent::Member::GetMinutesOfSkilling() const
{
    return SkillingRounds * SettingsDatabase::SharedSettings().MinigameSkillAttackInterval / 60'000.0;
}

ClanEvent::RoundResult ClanEvent::AttackEnemy(Random &random)
{
    RoundResult result;
    LastAttackTime = Clock::Now();
    for (auto &member : members) {
        auto &player = *member.Player;
        const int damage = CombatCalc::GetPlayerOdds(*enemy, enemy->AttackStyleWeakness, player).Roll(random);
        const auto gain = CombatExperience::OfHit(
            damage, player.GetAttackStyle(),
            ClanEventRules::GetExperienceMultiplier(Type, member.ExperienceReceived), player);
        for (const auto &[skill, amount] : gain.Gains)
            player.AddExperience(skill, amount);
        member.ExperienceReceived += gain.Total;
        member.Progress += damage;
        EnemyHealth -= damage;
        result.Damages.Set(member.Index, damage);
        if (Type == ClanEventType::CombatBigLootDaily && damage > 0)
            if (const auto rolledLoot = RollLoot(player, damage, random))
                result.Loot.Set(player.Username, *rolledLoot);
    }
    return result;
}

/// Rolls for loot after a hit. The amount grows with the damage, because strong players would otherwise earn
/// more elsewhere. Returns `std::nullopt` if the player gets nothing, or gets the loot only after the event
/// because the inventory is full.
std::optional<ItemIdWithCost> ClanEvent::RollLoot(Player &player, int damage, Random &random)
{
    constexpr int averageHitsPerDrop = 4;
    const auto row = random.Next(averageHitsPerDrop) == 0 ? loot.GetLoot() : std::nullopt;
    const int amount = row ? int(row->ItemAmount) * damage : 0;
    if (!row || row->ItemId == EnemyLoot::Nothing || !RewardDelivery::Award(player, row->ItemId, amount))
        return std::nullopt;
    return ItemIdWithCost{row->ItemId, amount};
}
