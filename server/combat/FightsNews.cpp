#include "data/combat/CombatCalc.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "server/combat/AutoEating.h"
#include "server/combat/BossKeys.h"
#include "server/combat/Fighters.h"
#include "server/combat/Fights.h"

namespace
{
PlayerHit ShareOf(size_t place, PlayerHit blow)
{
    if (place != blow.Fighter)
        blow.Damage = 0;
    if (place != blow.Winner) {
        blow.Loot.reset();
        blow.ExtraLoot.reset();
    }
    return blow;
}

/// Returns the message for a player whose connection was lost before the boss died. Omits loot that is still
/// in the loot bag, because the player gets that with the report of the fight.
PlayerHitsEnemyMessage DescribeVictory(const Player &player, const PlayerHit &kill)
{
    PlayerHitsEnemyMessage message{.EndCombat = true};
    if (kill.Loot && player.Loot.AmountOf(kill.Loot->ItemId) == 0)
        message.Loot = {kill.Loot->ItemId, int(kill.Loot->Amount)};
    return message;
}
} // namespace

void Fights::Notify(Battle &battle, const PlayerHit &blow)
{
    const auto &monster = battle.Fight->Monster();
    const auto &fighters = battle.Fight->Fighters();
    TellWhatGoesWith(battle, blow);
    if (blow.UsesAmmunition)
        fighters[blow.Fighter].Player->TakeOffUsedUpAmmunition();
    PlayerHitsEnemyMessage message{.Damage = std::uint8_t(blow.Damage),
                                   .Health = blow.EnemyHealth,
                                   .PlayerId = std::uint8_t(blow.Fighter),
                                   .PlayerReceivingLootId = std::uint8_t(blow.Winner),
                                   .UseAmmunition = blow.UsesAmmunition,
                                   .EnemyRespawnTimeMS = blow.RespawnTimeMS};
    if (blow.Loot) {
        auto &winner = *fighters[blow.Winner].Player;
        winner.Win(*blow.Loot, LootBag::IsSkipped(monster, battle.IsGroup, winner), winner);
        message.Loot = {blow.Loot->ItemId, int(blow.Loot->Amount)};
    }
    const bool endsRound = blow.Kills() && monster.IsBoss;
    if (endsRound) {
        SpendKey(battle);
        for (const auto &[player, won] : std::exchange(battle.LootOfTheFallen, {}))
            RewardDelivery::KeepItem(*player, won.ItemId, int(won.Amount));
        for (const auto *player : battle.Players())
            unaware.erase(player);
    }
    battle.IsWon = message.EndCombat = endsRound && !HasAnotherRound(battle);
    NotifyAll(battle, message);
    if (blow.Kills())
        NotifyOfKill(battle, blow);
    if (endsRound && !battle.IsWon)
        PayForNextRound(battle);
}

/// Sent before the hit itself, because a client that has received the end of the fight ignores the rest.
void Fights::TellWhatGoesWith(const Battle &battle, const PlayerHit &blow)
{
    const auto &fighters = battle.Fight->Fighters();
    if (!blow.Effects.empty() && battle.IsGroup)
        NotifyAll(battle, ItemSpecialEffectActivatedGroupMessage{.PlayerId = std::uint8_t(blow.Fighter),
                                                                 .AppliedEffects = blow.Effects});
    else if (!blow.Effects.empty())
        gameServer.Notify(battle.Leader(), ItemSpecialEffectActivatedMessage{.AppliedEffects = blow.Effects});
    if (!blow.ExtraLoot)
        return;
    auto &winner = *fighters[blow.Winner].Player;
    winner.Win(*blow.ExtraLoot, true, winner);
    NotifyAll(battle, KronosExtraLootTriggeredMessage{.MemberIndexReceivingLoot = std::uint8_t(blow.Winner),
                                                      .ItemId = blow.ExtraLoot->ItemId,
                                                      .Amount = int(blow.ExtraLoot->Amount)});
}

void Fights::NotifyOfKill(const Battle &battle, const PlayerHit &blow)
{
    const auto &monster = battle.Fight->Monster();
    const auto fighters = battle.Players();
    for (size_t place = 0; place < fighters.size(); ++place) {
        const auto share = ShareOf(place, blow);
        if (monster.IsBoss)
            rewardDelivery.Keep(*fighters[place], DescribeVictory(*fighters[place], share));
        OnKill(*fighters[place], monster, share);
    }
}

void Fights::Notify(Battle &battle, const EnemyAttack &attack)
{
    auto &fighters = battle.Fight->Fighters();
    for (const auto &blow : attack) {
        const auto place = std::uint8_t(blow.Fighter);
        NotifyAll(battle, EnemyHitsPlayerMessage{.DamageInflicted = std::uint8_t(blow.Damage),
                                                 .FoodConsumedItemId = blow.FoodItemId,
                                                 .PlayerId = place,
                                                 .PlayerCurrentHealth = std::uint8_t(blow.Health),
                                                 .NextAttackStyle = std::uint8_t(blow.NextStyle)});
        if (!blow.Kills())
            continue;
        auto &fallen = *fighters[place].Player;
        battle.Fallen = fallen.Username;
        if (battle.IsGroup)
            NotifyAll(battle, GroupCombatMemberDiedMessage{.MemberId = place});
        unaware.insert(&fallen);
        gameServer.WhenDelivered(fallen, [this, &fallen] { CountDeath(fallen); });
    }
    const auto next = CombatCalc::GetAttackTypeFromAttackStyle(attack.back().NextStyle);
    for (auto &fighter : fighters)
        if (battle.IsGroup && fighter.Player->GetOwnedTiers(UpgradeType::upgrade_kronos_protection) > 0)
            Protect(battle, fighter, next);
}

/// Notifies a group of changes to its members' equipment or health.
void Fights::NotifyOfChanges(Battle &battle)
{
    if (!battle.IsGroup)
        return;
    std::uint8_t place = 0;
    for (const auto &fighter : battle.Fight->Fighters()) {
        const auto now = Describe(*fighter.Player);
        auto &seen = battle.Seen.try_emplace(fighter.Player, now).first->second;
        if (now.EquippedItems != seen.EquippedItems)
            NotifyAll(battle, GroupMemberEquipmentChangeMessage{.MemberId = place,
                                                                .EquippedItems = now.EquippedItems,
                                                                .AttackInterval = now.AttackIntervalMS});
        const bool isFitter =
            now.MaxHealth != seen.MaxHealth || now.AttackIntervalMS != seen.AttackIntervalMS;
        if (isFitter && !fighter.IsDead)
            NotifyAll(battle, GroupMemberStatsUpdatedMessage{.MemberId = place,
                                                             .MemberHealth = std::uint8_t(now.CurrentHealth),
                                                             .MemberMaxHealth = std::uint8_t(now.MaxHealth),
                                                             .MemberAttackInterval = now.AttackIntervalMS});
        seen = now;
        ++place;
    }
}

void Fights::Protect(Battle &battle, Fight::Fighter &fighter, AttackType type)
{
    if (std::exchange(fighter.Protection, type) != type && battle.IsGroup)
        NotifyAll(battle,
                  GroupCombatMemberChangedProtectionMessage{.AttackType = std::uint8_t(type),
                                                            .MemberIndex = battle.IndexOf(*fighter.Player)});
}

/// A single player eats at the monster's next attack, as the client expects. In a group, the player eats
/// immediately and the members are notified.
void Fights::Eat(Battle &battle, Fight::Fighter &fighter, const Item &food)
{
    if (!battle.IsGroup) {
        fighter.WantedFood = food.ItemId;
        return;
    }
    if (fighter.IsDead || !fighter.Player->Eat(food, *fighter.Player))
        return;
    NotifyAll(battle, GroupCombatPlayerConsumeFoodMessage{.FoodConsumedItemId = food.ItemId,
                                                          .PlayerId = battle.IndexOf(*fighter.Player)});
}

/// Returns whether another boss fight follows. The leader needs another key for it, and a single player an
/// upgrade as well.
bool Fights::HasAnotherRound(const Battle &battle) const
{
    const auto &leader = battle.Leader();
    return !battle.IsLastRound &&
           (battle.IsGroup || leader.GetOwnedTiers(UpgradeType::upgrade_boss_slayer) > 0) &&
           BossKeys::HasKeyFor(leader, battle.Fight->Monster());
}

void Fights::PayForNextRound(Battle &battle)
{
    auto &leader = battle.Leader();
    if (battle.Fight->Monster().ItemIdRequired <= 0)
        return;
    BossKeys::SpendOnNextRound(gameServer, leader, battle.Fight->Monster(), battle.Fight->Weakness(), random);
    battle.Payer = &leader;
}
