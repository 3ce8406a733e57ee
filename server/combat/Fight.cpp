#include "server/combat/Fight.h"

#include <algorithm>
#include <limits>

#include "base/MapValues.h"
#include "base/NumericExtensions.h"
#include "data/combat/CombatExperience.h"
#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "server/combat/AutoEating.h"
#include "server/combat/Targets.h"
#include "server/tutorial/Tutorial.h"

namespace
{
constexpr int MaxDamage = std::numeric_limits<std::uint8_t>::max(); // sent as one byte
constexpr double Never = std::numeric_limits<double>::infinity();

double GetAttackInterval(const Player &player)
{
    return std::max(1, CombatCalc::GetPlayerAttackIntervalMS(player));
}

bool UsesArrow(const Player &player)
{
    return player.GetAttackStyle() == AttackStyle::Archery && player.Equipment.AmmunitionAmount > 0;
}

void GainExperience(Player &player, const std::vector<ExperienceGain> &gains)
{
    for (const auto &[skill, amount] : gains)
        player.AddExperience(skill, amount);
}

/// Rolls the life steal effects of the equipped items. The stolen health grows with the damage.
std::vector<ItemSpecialEffectTriggerNetwork> RollLifeSteal(Player &player, int damage, Random &random)
{
    std::vector<ItemSpecialEffectTriggerNetwork> effects;
    if (damage <= 0)
        return effects;
    for (const int itemId : player.GetEquippedItemIds())
        for (const auto &effect : ItemDatabase::GetItem(itemId).TriggerEffects) {
            if (effect.TriggerType != ItemEffectTriggerType::Lifesteal ||
                !NumericExtensions::RandomPercentageHit(effect.TriggerChancePercentage, random))
                continue;
            const int health =
                std::max(1, NumericExtensions::RoundToInt(effect.TriggerPower * float(damage)));
            player.AddHealth(health);
            effects.push_back({itemId, {{effect.TriggerType, health}}});
        }
    return effects;
}

bool IsProtected(const Fight::Fighter &fighter, const JobTask &monster, AttackStyle style)
{
    return monster.EnableProtections &&
           (fighter.Protection == CombatCalc::GetAttackTypeFromAttackStyle(style) ||
            fighter.Player->GetOwnedTierCount(UpgradeType::upgrade_kronos_protection) > 0);
}

/// Returns the monster's usual attack style, and one style for each other attack type (melee, archery or
/// magic) in which the monster has a level.
std::vector<AttackStyle> FindAttackStyles(const JobTask &monster)
{
    std::vector styles = {monster.UsedAttackStyle};
    const auto add = [&](AttackStyle style, int level) {
        if (level > 1 && CombatCalc::GetAttackTypeFromAttackStyle(style) !=
                             CombatCalc::GetAttackTypeFromAttackStyle(monster.UsedAttackStyle))
            styles.push_back(style);
    };
    add(AttackStyle::Slash, monster.EnemyRigourLevel);
    add(AttackStyle::Archery, monster.EnemyArcheryLevel);
    add(AttackStyle::Magic, monster.EnemyMagicLevel);
    return styles;
}

/// Returns the ID of the cooked meat if the item is raw meat, and the player owns the upgrade that cooks it.
int GetCookedMeat(const Player &player, int itemId)
{
    const int cookedItemId = ItemDatabase::GetItem(itemId).ItemCounterpartId;
    return player.GetOwnedTierCount(UpgradeType::upgrade_auto_cook_meat_combat) > 0 &&
                   CombatExperience::IsRoastedMeat(cookedItemId)
               ? cookedItemId
               : itemId;
}
} // namespace

Fight::Fight(const JobTask &monster, AttackStyle weakness, Random &random)
    : monster(monster), weakness(weakness), random(random),
      styles(monster.EnableProtections ? FindAttackStyles(monster) : std::vector{monster.UsedAttackStyle}),
      loot(Random(std::uint64_t(random.Next(std::numeric_limits<int>::max()))))
{
    for (const auto &row : monster.Loot)
        loot.AddEntry(row, row.Weight);
    enemyStyle = monster.UsedAttackStyle;
    SpawnMonster(0);
}

void Fight::Join(Player &player)
{
    fighters.push_back({.Player = &player,
                        .Protection = CombatCalc::GetAttackTypeFromAttackStyle(monster.UsedAttackStyle),
                        .NextAttack = currentTime + GetAttackInterval(player)});
}

void Fight::Leave(const Player &player)
{
    std::erase_if(fighters, [&](const Fighter &fighter) { return fighter.Player == &player; });
}

Fight::Fighter *Fight::Find(const Player &player)
{
    const auto found = std::ranges::find(fighters, &player, &Fighter::Player);
    return found == fighters.end() ? nullptr : &*found;
}

bool Fight::IsLost() const
{
    return monster.IsBoss ? std::ranges::all_of(fighters, &Fighter::IsDead)
                          : std::ranges::any_of(fighters, &Fighter::IsDead);
}

double Fight::MillisecondsToNextHit() const
{
    return std::min(nextEnemyAttack, std::ranges::min(fighters, {}, &Fighter::NextAttack).NextAttack) -
           currentTime;
}

std::variant<PlayerHit, EnemyAttack> Fight::NextHit()
{
    const auto nextFighter = std::ranges::min_element(fighters, {}, &Fighter::NextAttack);
    currentTime = std::min(nextEnemyAttack, nextFighter->NextAttack);
    if (nextFighter->NextAttack <= nextEnemyAttack)
        return AttackMonster(size_t(nextFighter - fighters.begin()));
    return AttackPlayers();
}

void Fight::UpdateOdds()
{
    for (auto &fighter : fighters) {
        fighter.Odds.reset();
        fighter.EnemyOdds.clear();
    }
}

PlayerHit Fight::AttackMonster(size_t index)
{
    auto &fighter = fighters[index];
    auto &player = *fighter.Player;
    fighter.NextAttack = currentTime + GetAttackInterval(player);
    if (!fighter.Odds)
        fighter.Odds = CombatCalc::GetPlayerOdds(monster, weakness, player);

    PlayerHit hit{.FighterIndex = index, .UsesAmmunition = UsesArrow(player)};
    if (hit.UsesAmmunition)
        --player.Equipment.AmmunitionAmount;
    const int damage =
        player.IsInTutorial() ? Tutorial::DamagePerShot : std::min(fighter.Odds->Roll(random), MaxDamage);
    hit.Damage = std::min(damage, enemyHealth);
    hit.Effects = RollLifeSteal(player, hit.Damage, random);
    hit.EnemyHealth = enemyHealth -= hit.Damage;
    hit.MillisecondsFought = currentTime - spawnTime;
    if (hit.Kills())
        Kill(hit);
    GainExperience(player, CombatExperience::OfHit(hit.Damage, player.GetAttackStyle(),
                                                   fighter.ExperienceMultiplier, player)
                               .Gains);
    return hit;
}

void Fight::Kill(PlayerHit &hit)
{
    hit.LootReceiverIndex = RollLivingFighters(1).front();
    auto &lootReceiver = *fighters[hit.LootReceiverIndex].Player;
    if (lootReceiver.IsInTutorial())
        return DropTutorialLoot(lootReceiver);
    hit.Loot = RollLoot(lootReceiver);
    if (const auto gain = hit.Loot ? CombatExperience::OfLoot(hit.Loot->ItemId, lootReceiver) : std::nullopt)
        GainExperience(lootReceiver, {*gain});
    if (monster.PvmStatType == PvmStatType::Kronos &&
        NumericExtensions::RandomPercentageHit(
            UpgradeDatabase::GetCurrentBenefit(UpgradeType::upgrade_kronos_item_boost, lootReceiver), random))
        hit.ExtraLoot = RollLoot(lootReceiver);
    for (auto &fighter : fighters)
        Reward(fighter);
    hit.RespawnTimeMS = monster.GetRespawnTimeMS(*fighters[hit.FighterIndex].Player);
    SpawnMonster(currentTime + hit.RespawnTimeMS);
}

/// Rewards a fighter for a kill, no matter who has dealt the last hit. After a boss fight, dead fighters are
/// revived.
void Fight::Reward(Fighter &fighter) const
{
    auto &player = *fighter.Player;
    if (monster.PvmStatType != PvmStatType::None)
        ++FindOrAdd(player.Kills, monster.PvmStatType);
    if (!monster.IsBoss)
        return;
    fighter.IsDead = false;
    player.Health = 0;
    player.EarnClanCredits(SettingsDatabase::SharedSettings().ClanCreditsPerBossKill);
}

/// Adds the loot of the tutorial's only monster to the loot bag. The fight then continues without a monster
/// until the player has collected the loot.
void Fight::DropTutorialLoot(Player &player)
{
    for (const auto &[itemId, amount] : SettingsDatabase::SharedSettings().TutorialCombatLoot)
        player.Loot.Add(itemId, amount);
    SpawnMonster(Never);
}

/// Sets the time at which the next monster appears. Until then neither side attacks. All attack intervals
/// start again at that time.
void Fight::SpawnMonster(double time)
{
    spawnTime = time;
    enemyHealth = monster.EnemyHealth;
    nextEnemyAttack = monster.EnemyAttackInterval > 0 ? time + monster.EnemyAttackInterval : Never;
    for (auto &fighter : fighters)
        fighter.NextAttack = time + GetAttackInterval(*fighter.Player);
}

/// Returns the indexes of `count` random living fighters, or of all if there are fewer.
std::vector<size_t> Fight::RollLivingFighters(int count)
{
    std::vector<size_t> living;
    for (size_t index = 0; index < fighters.size(); ++index)
        if (!fighters[index].IsDead)
            living.push_back(index);
    std::vector<size_t> indexes;
    HitRandomTargets(living, count, random, [&](size_t index) { indexes.push_back(index); });
    return indexes;
}

EnemyAttack Fight::AttackPlayers()
{
    nextEnemyAttack = currentTime + monster.EnemyAttackInterval;
    EnemyAttack attack;
    for (const auto index : RollLivingFighters(monster.AmountOfTargetsToAttack))
        attack.push_back(Hit(index));
    attack.back().NextStyle = enemyStyle = styles[size_t(random.Next(int(styles.size())))];
    return attack;
}

EnemyHit Fight::Hit(size_t index)
{
    auto &fighter = fighters[index];
    auto &player = *fighter.Player;
    if (!fighter.EnemyOdds.contains(enemyStyle))
        fighter.EnemyOdds[enemyStyle] = CombatCalc::GetNpcOdds(monster, enemyStyle, player);

    EnemyHit hit{.FighterIndex = index,
                 .Damage = std::min(fighter.EnemyOdds[enemyStyle].Roll(random), MaxDamage),
                 .NextStyle = enemyStyle};
    if (IsProtected(fighter, monster, enemyStyle))
        hit.Damage /= 2;
    if (player.IsInTutorial())
        hit.Damage = std::min(hit.Damage, player.CurrentHealth() - 1);
    const auto *food = AutoEating::ChooseBeforeHit(player, fighter.ChosenFood, hit.Damage);
    if (food)
        player.Eat(*food, player);
    hit.Health = player.TakeDamage(hit.Damage, player);
    if (!food && !hit.Kills()) {
        food = AutoEating::Choose(player, fighter.ChosenFood);
        if (food)
            player.Eat(*food, player);
    }
    if (food) {
        fighter.ChosenFood = 0;
        hit.FoodItemId = food->ItemId;
        hit.Health = player.CurrentHealth();
    }
    hit.Health = std::max(0, hit.Health);
    if (hit.Kills()) {
        fighter.IsDead = true;
        fighter.NextAttack = Never;
    }
    return hit;
}

std::optional<ItemChange> Fight::RollLoot(const Player &player)
{
    const auto row = loot.GetLoot();
    if (!row || row->ItemId == EnemyLoot::Nothing)
        return std::nullopt;
    return ItemChange{GetCookedMeat(player, row->ItemId), row->ItemAmount};
}
