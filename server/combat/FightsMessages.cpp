#include "data/combat/CombatCalc.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "server/combat/AutoEating.h"
#include "server/combat/BossKeys.h"
#include "server/combat/Fighters.h"
#include "server/combat/Fights.h"

namespace
{
PlayerHit GetShare(size_t index, PlayerHit hit)
{
    if (index != hit.Fighter)
        hit.Damage = 0;
    if (index != hit.LootReceiver) {
        hit.Loot.reset();
        hit.ExtraLoot.reset();
    }
    return hit;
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

void Fights::Notify(Battle &battle, const PlayerHit &hit)
{
    const auto &monster = battle.Fight->Monster();
    const auto &fighters = battle.Fight->Fighters();
    NotifyOfEffects(battle, hit);
    if (hit.UsesAmmunition)
        fighters[hit.Fighter].Player->UnequipUsedUpAmmunition();
    PlayerHitsEnemyMessage message{.Damage = std::uint8_t(hit.Damage),
                                   .Health = hit.EnemyHealth,
                                   .PlayerId = std::uint8_t(hit.Fighter),
                                   .PlayerReceivingLootId = std::uint8_t(hit.LootReceiver),
                                   .UseAmmunition = hit.UsesAmmunition,
                                   .EnemyRespawnTimeMS = hit.RespawnTimeMS};
    if (hit.Loot) {
        auto &lootReceiver = *fighters[hit.LootReceiver].Player;
        lootReceiver.AddDrop(*hit.Loot, LootBag::IsSkipped(monster, battle.IsGroup, lootReceiver),
                             lootReceiver);
        message.Loot = {hit.Loot->ItemId, int(hit.Loot->Amount)};
    }
    const bool isBossKill = hit.Kills() && monster.IsBoss;
    if (isBossKill) {
        SpendKey(battle);
        for (const auto &[player, loot] : std::exchange(battle.LootOfDeadPlayers, {}))
            RewardDelivery::DeliverItemLater(*player, loot.ItemId, int(loot.Amount));
        for (const auto *player : battle.Players())
            unconfirmedDeaths.erase(player);
    }
    battle.IsWon = message.EndCombat = isBossKill && !HasAnotherFight(battle);
    NotifyAll(battle, message);
    if (hit.Kills())
        NotifyOfKill(battle, hit);
    if (isBossKill && !battle.IsWon)
        UseKeyForNextFight(battle);
}

/// Sends the effects of a hit. They are sent before the hit itself, because the client ignores them once it
/// knows that the fight has ended.
void Fights::NotifyOfEffects(const Battle &battle, const PlayerHit &hit)
{
    const auto &fighters = battle.Fight->Fighters();
    if (!hit.Effects.empty() && battle.IsGroup)
        NotifyAll(battle, ItemSpecialEffectActivatedGroupMessage{.PlayerId = std::uint8_t(hit.Fighter),
                                                                 .AppliedEffects = hit.Effects});
    else if (!hit.Effects.empty())
        gameServer.Notify(battle.Leader(), ItemSpecialEffectActivatedMessage{.AppliedEffects = hit.Effects});
    if (!hit.ExtraLoot)
        return;
    auto &lootReceiver = *fighters[hit.LootReceiver].Player;
    lootReceiver.AddDrop(*hit.ExtraLoot, true, lootReceiver);
    NotifyAll(battle,
              KronosExtraLootTriggeredMessage{.MemberIndexReceivingLoot = std::uint8_t(hit.LootReceiver),
                                              .ItemId = hit.ExtraLoot->ItemId,
                                              .Amount = int(hit.ExtraLoot->Amount)});
}

void Fights::NotifyOfKill(const Battle &battle, const PlayerHit &hit)
{
    const auto &monster = battle.Fight->Monster();
    const auto fighters = battle.Players();
    for (size_t index = 0; index < fighters.size(); ++index) {
        const auto share = GetShare(index, hit);
        if (monster.IsBoss)
            rewardDelivery.KeepUntilRead(*fighters[index], DescribeVictory(*fighters[index], share));
        OnKill(*fighters[index], monster, share);
    }
}

void Fights::Notify(Battle &battle, const EnemyAttack &attack)
{
    auto &fighters = battle.Fight->Fighters();
    for (const auto &hit : attack) {
        const auto index = std::uint8_t(hit.Fighter);
        NotifyAll(battle, EnemyHitsPlayerMessage{.DamageInflicted = std::uint8_t(hit.Damage),
                                                 .FoodConsumedItemId = hit.FoodItemId,
                                                 .PlayerId = index,
                                                 .PlayerCurrentHealth = std::uint8_t(hit.Health),
                                                 .NextAttackStyle = std::uint8_t(hit.NextStyle)});
        if (!hit.Kills())
            continue;
        auto &deadPlayer = *fighters[index].Player;
        battle.LastDeadPlayer = deadPlayer.Username;
        if (battle.IsGroup)
            NotifyAll(battle, GroupCombatMemberDiedMessage{.MemberId = index});
        unconfirmedDeaths.insert(&deadPlayer);
        gameServer.WhenDelivered(deadPlayer, [this, &deadPlayer] { ConfirmDeath(deadPlayer); });
    }
    const auto next = CombatCalc::GetAttackTypeFromAttackStyle(attack.back().NextStyle);
    for (auto &fighter : fighters)
        if (battle.IsGroup && fighter.Player->GetOwnedTierCount(UpgradeType::upgrade_kronos_protection) > 0)
            Protect(battle, fighter, next);
}

/// Notifies a group of changes to its members' equipment or health.
void Fights::NotifyOfChanges(Battle &battle)
{
    if (!battle.IsGroup)
        return;
    std::uint8_t index = 0;
    for (const auto &fighter : battle.Fight->Fighters()) {
        const auto current = Describe(*fighter.Player);
        auto &knownStats = battle.KnownStats.try_emplace(fighter.Player, current).first->second;
        if (current.EquippedItems != knownStats.EquippedItems)
            NotifyAll(battle, GroupMemberEquipmentChangeMessage{.MemberId = index,
                                                                .EquippedItems = current.EquippedItems,
                                                                .AttackInterval = current.AttackIntervalMS});
        const bool haveStatsChanged = current.MaxHealth != knownStats.MaxHealth ||
                                      current.AttackIntervalMS != knownStats.AttackIntervalMS;
        if (haveStatsChanged && !fighter.IsDead)
            NotifyAll(battle,
                      GroupMemberStatsUpdatedMessage{.MemberId = index,
                                                     .MemberHealth = std::uint8_t(current.CurrentHealth),
                                                     .MemberMaxHealth = std::uint8_t(current.MaxHealth),
                                                     .MemberAttackInterval = current.AttackIntervalMS});
        knownStats = current;
        ++index;
    }
}

void Fights::Protect(Battle &battle, Fight::Fighter &fighter, AttackType type)
{
    if (std::exchange(fighter.Protection, type) != type && battle.IsGroup)
        NotifyAll(battle,
                  GroupCombatMemberChangedProtectionMessage{.AttackType = std::uint8_t(type),
                                                            .MemberIndex = battle.IndexOf(*fighter.Player)});
}

/// Lets the player eat. A single player eats at the monster's next attack, as the client expects. In a group,
/// the player eats immediately and the members are notified.
void Fights::Eat(Battle &battle, Fight::Fighter &fighter, const Item &food)
{
    if (!battle.IsGroup) {
        fighter.ChosenFood = food.ItemId;
        return;
    }
    if (fighter.IsDead || !fighter.Player->Eat(food, *fighter.Player))
        return;
    NotifyAll(battle, GroupCombatPlayerConsumeFoodMessage{.FoodConsumedItemId = food.ItemId,
                                                          .PlayerId = battle.IndexOf(*fighter.Player)});
}

/// Returns whether another fight against the same boss follows. The leader needs another key for it, and a
/// single player also needs an upgrade.
bool Fights::HasAnotherFight(const Battle &battle) const
{
    const auto &leader = battle.Leader();
    return !battle.IsLastFight &&
           (battle.IsGroup || leader.GetOwnedTierCount(UpgradeType::upgrade_boss_slayer) > 0) &&
           BossKeys::HasKeyFor(leader, battle.Fight->Monster());
}

void Fights::UseKeyForNextFight(Battle &battle)
{
    auto &leader = battle.Leader();
    if (battle.Fight->Monster().ItemIdRequired <= 0)
        return;
    BossKeys::UseKeyForNextFight(gameServer, leader, battle.Fight->Monster(), battle.Fight->Weakness(),
                                 random);
    battle.KeyOwner = &leader;
}
