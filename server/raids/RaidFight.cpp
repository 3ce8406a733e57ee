#include "server/raids/RaidFight.h"

#include <algorithm>

#include "data/combat/CombatCalc.h"
#include "data/combat/CombatExperience.h"
#include "data/items/ItemDatabase.h"
#include "data/raids/RaidFighting.h"
#include "server/combat/Targets.h"

namespace
{
constexpr int MaxRaidDamage = 255; // sent as one byte

double GetMemberAttackInterval(const RaidRunMember &member)
{
    return std::max(1, CombatCalc::GetWeaponIntervalMS(member.Weapon()));
}
} // namespace

RaidFight::RaidFight(RaidRunParty &party, RaidVault &vault, std::vector<JobTask> enemies, Random &random)
    : party(party), vault(vault), random(random)
{
    std::vector<const JobTask *> tasks;
    for (const auto &task : enemies)
        tasks.push_back(&task);
    const auto intervals = RaidFighting::GetAttackIntervals(tasks);
    for (size_t i = 0; i < enemies.size(); ++i) {
        const double interval = std::max(1, intervals[i]);
        this->enemies.push_back({enemies[i], enemies[i].EnemyHealth, interval, interval});
    }
    for (const auto &member : party)
        member->NextAttack = GetMemberAttackInterval(*member);
}

bool RaidFight::IsWon() const
{
    return std::ranges::all_of(enemies, [](const Enemy &enemy) { return enemy.Health <= 0; });
}

bool RaidFight::IsLost() const
{
    return !NextMember();
}

RaidRunMember *RaidFight::NextMember() const
{
    RaidRunMember *next = nullptr;
    for (const auto &member : party)
        if (member->Health > 0 && (!next || member->NextAttack < next->NextAttack))
            next = member.get();
    return next;
}

RaidFight::Enemy *RaidFight::NextEnemy()
{
    Enemy *next = nullptr;
    for (auto &enemy : enemies)
        if (enemy.Health > 0 && (!next || enemy.NextAttack < next->NextAttack))
            next = &enemy;
    return next;
}

double RaidFight::MillisecondsToNextHit() const
{
    const auto *member = NextMember();
    const auto *enemy = const_cast<RaidFight *>(this)->NextEnemy();
    return member && enemy ? std::min(member->NextAttack, enemy->NextAttack) - currentTime : 0;
}

std::variant<RaidFight::PlayerHit, RaidFight::EnemyHit> RaidFight::NextHit()
{
    auto &member = *NextMember();
    auto &enemy = *NextEnemy();
    currentTime = std::min(member.NextAttack, enemy.NextAttack);
    if (member.NextAttack <= enemy.NextAttack)
        return AttackEnemy(member);
    return AttackPlayers(enemy);
}

/// Attacks the first living enemy, so that all members attack the same enemy until it is dead.
RaidFight::PlayerHit RaidFight::AttackEnemy(RaidRunMember &member)
{
    auto &enemy = *std::ranges::find_if(enemies, [](const Enemy &candidate) { return candidate.Health > 0; });
    TakeArrow(member);
    const auto odds = CombatCalc::GetPlayerOdds(enemy.Task, enemy.Task.AttackStyleWeakness, member);
    PlayerHit attack{.Member = member,
                     .Enemy = size_t(&enemy - enemies.data()),
                     .Damage = std::min(odds.Roll(random), MaxRaidDamage),
                     .ArrowItemId = member.Arrow ? member.Arrow->ItemId : 0};
    enemy.Health = std::max(0, enemy.Health - attack.Damage);
    member.NextAttack = currentTime + GetMemberAttackInterval(member);
    const auto style = member.Weapon() ? member.Weapon()->Style : AttackStyle::None;
    for (const auto &[skill, amount] : CombatExperience::OfHit(attack.Damage, style, 1, member.Player).Gains)
        member.Player.AddExperience(skill, amount);
    return attack;
}

/// Takes the best arrow out of the vault if the member has a bow.
void RaidFight::TakeArrow(RaidRunMember &archer)
{
    archer.Arrow = nullptr;
    if (!archer.Weapon() || archer.Weapon()->Style != AttackStyle::Archery)
        return;
    for (const auto &stack : vault.Items())
        if (const auto &item = ItemDatabase::GetItem(stack.ItemId);
            item.EquipmentSlot == EquipmentSlot::Ammunition &&
            (!archer.Arrow || item.ArcheryStrengthBonus > archer.Arrow->ArcheryStrengthBonus))
            archer.Arrow = &item;
    if (archer.Arrow)
        vault.RemoveItem(archer.Arrow->ItemId, 1);
}

RaidFight::EnemyHit RaidFight::AttackPlayers(Enemy &enemy)
{
    enemy.NextAttack = currentTime + enemy.Interval;
    std::vector<RaidRunMember *> living;
    for (const auto &member : party)
        if (member->Health > 0)
            living.push_back(member.get());
    EnemyHit attack;
    HitRandomTargets(living, enemy.Task.AmountOfTargetsToAttack, random,
                     [&](RaidRunMember *member) { attack.push_back(HitMember(enemy, *member)); });
    return attack;
}

RaidFight::Hit RaidFight::HitMember(const Enemy &enemy, RaidRunMember &victim)
{
    const auto odds = CombatCalc::GetNpcOdds(enemy.Task, enemy.Task.UsedAttackStyle, victim);
    Hit hit{.Victim = victim, .Damage = std::min(odds.Roll(random), MaxRaidDamage)};
    victim.Health = std::max(0, victim.Health - hit.Damage);
    const bool mustEat = victim.Health > 0 && victim.Health * 2 < victim.MaxHealth;
    if (const auto *food = mustEat ? FindFood() : nullptr) {
        vault.RemoveItem(food->ItemId, 1);
        victim.Health = std::min(victim.MaxHealth, victim.Health + food->HealthAppliedOnConsume);
        hit.FoodItemId = food->ItemId;
    }
    return hit;
}

const Item *RaidFight::FindFood() const
{
    for (const auto &stack : vault.Items())
        if (const auto &item = ItemDatabase::GetItem(stack.ItemId); item.HealthAppliedOnConsume > 0)
            return &item;
    return nullptr;
}
