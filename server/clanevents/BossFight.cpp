#include "server/clanevents/BossFight.h"

#include <algorithm>
#include <limits>

#include "data/combat/CombatCalc.h"
#include "data/combat/CombatExperience.h"
#include "server/combat/AutoEating.h"
#include "server/combat/Targets.h"

namespace
{
// Maximum damage and health, because each is sent as one byte.
constexpr int MaxByte = std::numeric_limits<std::uint8_t>::max();

/// Uses up one piece of protective ammunition when the boss attacks. Some ammunition protects the player
/// against certain monsters.
void UseDefensiveAmmunition(Player &player, const JobTask &boss)
{
    const auto *ammunition = player.Equipment.In(EquipmentSlot::Ammunition);
    if (!ammunition || !ammunition->MonsterDefensiveBoost ||
        !ammunition->MonsterDefensiveBoost->AppliesTo(boss.Name))
        return;
    player.Equipment.AmmunitionAmount = std::max(0, player.Equipment.AmmunitionAmount - 1);
    player.UnequipUsedUpAmmunition();
}
} // namespace

NetworkClanBossFightPlayer BossFight::Fighter::Describe() const
{
    return {Player->Username, Id, std::uint8_t(Health), std::uint8_t(MaxHealth)};
}

BossFight::BossFight(std::string clanName, const ClanBossInfo &info, GameMode mode, Random &random)
    : ClanName(std::move(clanName)), Info(info), Boss(info.CombatStatsToJobTask(mode)),
      EnemyHealth(Boss.EnemyHealth), random(random),
      loot(Random(std::uint64_t(random.Next(std::numeric_limits<int>::max()))))
{
    for (const auto &row : info.LootTable)
        loot.AddEntry(row, row.Weight);
}

std::vector<Player *> BossFight::Players() const
{
    std::vector<Player *> players;
    for (const auto &fighter : fighters)
        players.push_back(fighter.Player);
    return players;
}

std::vector<NetworkClanBossFightPlayer> BossFight::Describe() const
{
    std::vector<NetworkClanBossFightPlayer> descriptions;
    for (const auto &fighter : fighters)
        descriptions.push_back(fighter.Describe());
    return descriptions;
}

BossFight::Fighter *BossFight::Find(const Player &player)
{
    const auto found = std::ranges::find(fighters, &player, &Fighter::Player);
    return found == fighters.end() ? nullptr : &*found;
}

const BossFight::Fighter &BossFight::Join(Player &player)
{
    std::uint8_t id = 0;
    while (std::ranges::count(fighters, id, &Fighter::Id) > 0)
        ++id;
    const int health = std::min(player.GetLevel(Skill::Health), MaxByte);
    return fighters.emplace_back(&player, id, health, health);
}

void BossFight::Leave(const Player &player)
{
    std::erase_if(fighters, [&](const Fighter &fighter) { return fighter.Player == &player; });
}

bool BossFight::IsLost() const
{
    return std::ranges::all_of(fighters, [](const Fighter &fighter) { return fighter.Health <= 0; });
}

std::vector<BossFight::Fighter *> BossFight::GetLivingFighters()
{
    std::vector<Fighter *> living;
    for (auto &fighter : fighters)
        if (fighter.Health > 0)
            living.push_back(&fighter);
    return living;
}

BossFight::Damages BossFight::AttackBoss()
{
    Damages damages;
    for (const auto *fighter : GetLivingFighters()) {
        auto &player = *fighter->Player;
        const int rolledDamage =
            CombatCalc::GetPlayerOdds(Boss, Info.AttackStyleWeakness, player).Roll(random);
        const int damage = std::min({rolledDamage, EnemyHealth, MaxByte});
        EnemyHealth -= damage;
        damages.Add(fighter->Id, std::uint8_t(damage));
        for (const auto &[skill, amount] :
             CombatExperience::OfHit(damage, player.GetAttackStyle(), 1, player).Gains)
            player.AddExperience(skill, amount);
    }
    return damages;
}

BossFight::EnemyAttack BossFight::AttackPlayers()
{
    EnemyAttack attack;
    HitRandomTargets(GetLivingFighters(), Boss.AmountOfTargetsToAttack, random, [&](Fighter *fighter) {
        attack.Hits.Add(fighter->Id, Hit(*fighter));
        if (fighter->Health <= 0)
            attack.Killed.push_back(fighter->Id);
    });
    return attack;
}

/// Hits the player, who then eats automatically if needed. Players cannot eat manually in this fight.
DamageTakenAndCurrentHealth BossFight::Hit(Fighter &fighter)
{
    auto &player = *fighter.Player;
    const int damage =
        std::min(CombatCalc::GetNpcOdds(Boss, Boss.UsedAttackStyle, player).Roll(random), MaxByte);
    fighter.Health = std::max(0, fighter.Health - damage);
    const auto *food = fighter.Health > 0 ? AutoEating::ChooseForHealth(player, fighter.Health) : nullptr;
    if (food) {
        player.RemoveItem(food->ItemId, 1);
        fighter.Health = std::min(fighter.MaxHealth, fighter.Health + food->GetHealing(player));
    }
    UseDefensiveAmmunition(player, Boss);
    return {std::uint8_t(damage), std::uint8_t(fighter.Health), food ? food->ItemId : 0};
}

std::vector<ClanBossLoot> BossFight::RollLootAndRestart(int lootRolls)
{
    std::vector<ClanBossLoot> loots;
    for (const auto *fighter : GetLivingFighters())
        for (int roll = 0; roll < lootRolls; ++roll)
            if (const auto row = loot.GetLoot(); row && row->ItemId != EnemyLoot::Nothing)
                loots.push_back({row->ItemId, row->ItemAmount, fighter->Player->Username});
    for (auto &fighter : fighters)
        fighter.Health = fighter.MaxHealth;
    EnemyHealth = Boss.EnemyHealth;
    return loots;
}
