#include "data/combat/CombatCalc.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "server/combat/AutoEating.h"
#include "server/combat/BossKeys.h"
#include "server/combat/Fighters.h"
#include "server/combat/Fights.h"
#include "server/party/RewardDelivery.h"

namespace
{
PlayerHit GetShare(size_t index, PlayerHit hit)
{
    if (index != hit.FighterIndex)
        hit.Damage = 0;
    if (index != hit.LootReceiverIndex) {
        hit.Loot.reset();
        hit.ExtraLoot.reset();
    }
    return hit;
}
} // namespace

void Fights::Notify(RunningFight &fight, const PlayerHit &hit)
{
    const auto &monster = fight.Simulation->Monster();
    const auto &fighters = fight.Simulation->Fighters();
    NotifyOfEffects(fight, hit);
    if (hit.UsesAmmunition)
        fighters[hit.FighterIndex].Player->UnequipUsedUpAmmunition();
    PlayerHitsEnemyMessage message{.Damage = std::uint8_t(hit.Damage),
                                   .Health = hit.EnemyHealth,
                                   .PlayerId = std::uint8_t(hit.FighterIndex),
                                   .PlayerReceivingLootId = std::uint8_t(hit.LootReceiverIndex),
                                   .UseAmmunition = hit.UsesAmmunition,
                                   .EnemyRespawnTimeMS = hit.RespawnTimeMS};
    if (hit.Loot) {
        auto &lootReceiver = *fighters[hit.LootReceiverIndex].Player;
        lootReceiver.AddDrop(*hit.Loot, LootBag::IsSkipped(monster, fight.IsGroup, lootReceiver),
                             lootReceiver);
        message.Loot = {hit.Loot->ItemId, int(hit.Loot->Amount)};
    }
    const bool isBossKill = hit.Kills() && monster.IsBoss;
    if (isBossKill) {
        SpendKey(fight);
        for (const auto &[player, loot] : std::exchange(fight.LootOfDeadPlayers, {}))
            RewardDelivery::DeliverItemLater(*player, loot.ItemId, int(loot.Amount));
        for (const auto *player : fight.Players())
            unconfirmedDeaths.erase(player);
    }
    fight.IsWon = message.EndCombat = isBossKill && !HasAnotherFight(fight);
    NotifyAll(fight, message);
    if (hit.Kills())
        NotifyOfKill(fight, hit);
    if (isBossKill && !fight.IsWon)
        UseKeyForNextFight(fight);
}

/// Sends the effects of a hit. They are sent before the hit itself, because the client ignores them once it
/// knows that the fight has ended.
void Fights::NotifyOfEffects(const RunningFight &fight, const PlayerHit &hit)
{
    const auto &fighters = fight.Simulation->Fighters();
    if (!hit.Effects.empty() && fight.IsGroup)
        NotifyAll(fight, ItemSpecialEffectActivatedGroupMessage{.PlayerId = std::uint8_t(hit.FighterIndex),
                                                                .AppliedEffects = hit.Effects});
    else if (!hit.Effects.empty())
        gameServer.Notify(fight.Leader(), ItemSpecialEffectActivatedMessage{.AppliedEffects = hit.Effects});
    if (!hit.ExtraLoot)
        return;
    auto &lootReceiver = *fighters[hit.LootReceiverIndex].Player;
    lootReceiver.AddDrop(*hit.ExtraLoot, true, lootReceiver);
    NotifyAll(fight,
              KronosExtraLootTriggeredMessage{.MemberIndexReceivingLoot = std::uint8_t(hit.LootReceiverIndex),
                                              .ItemId = hit.ExtraLoot->ItemId,
                                              .Amount = int(hit.ExtraLoot->Amount)});
}

void Fights::NotifyOfKill(const RunningFight &fight, const PlayerHit &hit)
{
    const auto &monster = fight.Simulation->Monster();
    const auto fighters = fight.Players();
    for (size_t index = 0; index < fighters.size(); ++index)
        OnKill(*fighters[index], monster, GetShare(index, hit));
}

void Fights::Notify(RunningFight &fight, const EnemyAttack &attack)
{
    auto &fighters = fight.Simulation->Fighters();
    for (const auto &hit : attack) {
        const auto index = std::uint8_t(hit.FighterIndex);
        NotifyAll(fight, EnemyHitsPlayerMessage{.DamageInflicted = std::uint8_t(hit.Damage),
                                                .FoodConsumedItemId = hit.FoodItemId,
                                                .PlayerId = index,
                                                .PlayerCurrentHealth = std::uint8_t(hit.Health),
                                                .NextAttackStyle = std::uint8_t(hit.NextStyle)});
        if (!hit.Kills())
            continue;
        auto &deadPlayer = *fighters[index].Player;
        fight.LastDeadPlayer = deadPlayer.Username;
        if (fight.IsGroup)
            NotifyAll(fight, GroupCombatMemberDiedMessage{.MemberId = index});
        unconfirmedDeaths.insert(&deadPlayer);
        gameServer.WhenDelivered(deadPlayer, [this, &deadPlayer] { ConfirmDeath(deadPlayer); });
    }
    const auto next = CombatCalc::GetAttackTypeFromAttackStyle(attack.back().NextStyle);
    for (auto &fighter : fighters)
        if (fight.IsGroup && fighter.Player->GetOwnedTierCount(UpgradeType::upgrade_kronos_protection) > 0)
            Protect(fight, fighter, next);
}

/// Notifies a group of changes to its members' equipment or health.
void Fights::NotifyOfChanges(RunningFight &fight)
{
    if (!fight.IsGroup)
        return;
    std::uint8_t index = 0;
    for (const auto &fighter : fight.Simulation->Fighters()) {
        const auto current = Describe(*fighter.Player);
        auto &knownStats = fight.KnownStats.try_emplace(fighter.Player, current).first->second;
        if (current.EquippedItems != knownStats.EquippedItems)
            NotifyAll(fight, GroupMemberEquipmentChangeMessage{.MemberId = index,
                                                               .EquippedItems = current.EquippedItems,
                                                               .AttackInterval = current.AttackIntervalMS});
        const bool haveStatsChanged = current.MaxHealth != knownStats.MaxHealth ||
                                      current.AttackIntervalMS != knownStats.AttackIntervalMS;
        if (haveStatsChanged && !fighter.IsDead)
            NotifyAll(fight,
                      GroupMemberStatsUpdatedMessage{.MemberId = index,
                                                     .MemberHealth = std::uint8_t(current.CurrentHealth),
                                                     .MemberMaxHealth = std::uint8_t(current.MaxHealth),
                                                     .MemberAttackInterval = current.AttackIntervalMS});
        knownStats = current;
        ++index;
    }
}

void Fights::Protect(RunningFight &fight, Fight::Fighter &fighter, AttackType type)
{
    if (std::exchange(fighter.Protection, type) != type && fight.IsGroup)
        NotifyAll(fight,
                  GroupCombatMemberChangedProtectionMessage{.AttackType = std::uint8_t(type),
                                                            .MemberIndex = fight.IndexOf(*fighter.Player)});
}

/// Lets the player eat. A single player eats at the monster's next attack, as the client expects. In a group,
/// the player eats immediately and the members are notified.
void Fights::Eat(RunningFight &fight, Fight::Fighter &fighter, const Item &food)
{
    if (!fight.IsGroup) {
        fighter.ChosenFood = food.ItemId;
        return;
    }
    if (fighter.IsDead || !fighter.Player->Eat(food, *fighter.Player))
        return;
    NotifyAll(fight, GroupCombatPlayerConsumeFoodMessage{.FoodConsumedItemId = food.ItemId,
                                                         .PlayerId = fight.IndexOf(*fighter.Player)});
}

/// Returns whether another fight against the same boss follows. The leader needs another key for it, and a
/// single player also needs an upgrade.
bool Fights::HasAnotherFight(const RunningFight &fight) const
{
    const auto &leader = fight.Leader();
    return !fight.IsLastFight &&
           (fight.IsGroup || leader.GetOwnedTierCount(UpgradeType::upgrade_boss_slayer) > 0) &&
           BossKeys::HasKeyFor(leader, fight.Simulation->Monster());
}

void Fights::UseKeyForNextFight(RunningFight &fight)
{
    auto &leader = fight.Leader();
    if (fight.Simulation->Monster().ItemIdRequired <= 0)
        return;
    BossKeys::UseKeyForNextFight(gameServer, leader, fight.Simulation->Monster(),
                                 fight.Simulation->Weakness(), random);
    fight.KeyOwner = &leader;
    fight.IsKeySaved = leader.HasSavedKey;
}
