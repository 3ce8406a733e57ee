#include "data/combat/CombatExperience.h"
#include "engine/AnalyticsManager.h"
#include "state/account/Achievements.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr double EffectDelaySeconds = 0.25;

/// Returns the loot of a kill. `std::nullopt` if there is none or it is invalid.
std::optional<ItemChange> ReadDrop(const PlayerHitsEnemyMessage &hit)
{
    if (!hit.Loot)
        return std::nullopt;
    if (hit.Loot->size() == 2 && ItemDatabase::FindItem(hit.Loot->front()) && hit.Loot->back() > 0)
        return ItemChange{hit.Loot->front(), hit.Loot->back()};
    Log::Error("The monster's loot cannot be read");
    return std::nullopt;
}
} // namespace

void FightManager::OnPlayerHitEnemy(const PlayerHitsEnemyMessage &hit)
{
    FinishHit();
    if (!serverFight.Monster)
        return;
    const bool killed = hit.Health <= 0;
    const auto fighter = FindFighter(hit.PlayerId);
    auto &player = PlayerData::Instance();
    if (hit.UseAmmunition && fighter == self)
        player.Equipment.DeductAmmunition(1);
    if (IsRunning())
        ShowHit(hit);
    if (serverFight.Group && fighter)
        serverFight.Group->AddDamageDealt(fighter->Username, hit.Damage);
    const float experienceMultiplier = ExperienceMultiplier();
    if (killed)
        ApplyKill(hit);
    if (fighter == self) {
        for (const auto &gain :
             CombatExperience::OfHit(hit.Damage, player.GetAttackStyle(), experienceMultiplier).Gains)
            GainExperience(gain);
        Statistics->PlayerDamageDealt += hit.Damage;
        Statistics->EnemiesKilled += killed;
    }
    if (IsRunning() && killed && hit.EndCombat)
        EndWithLoot(false);
}

void FightManager::ShowHit(const PlayerHitsEnemyMessage &hit)
{
    EndRespawn();
    if (const auto fighter = FindFighter(hit.PlayerId))
        Timers.ResetPlayerTimer(*fighter);
    const bool killed = hit.Health <= 0;
    serverFight.EnemyHealth = killed ? Task()->EnemyHealth : hit.Health;
    if (killed)
        respawn.Start(Respawn(hit.EnemyRespawnTimeMS / 1000.0));
    OnPlayerAttack(hit);
}

/// Adds experience for a hit. The gain is animated only while the fight's page is visible, because the
/// animation needs many redraws.
void FightManager::GainExperience(const ExperienceGain &gain) const
{
    PlayerData::Instance().Skills.AddExperience(gain.Skill, gain.Amount, state.IsPageVisible());
}

void FightManager::ApplyKill(const PlayerHitsEnemyMessage &hit)
{
    const auto *monster = serverFight.Monster; // Copied: the end of the tutorial resets `serverFight`.
    const auto group = serverFight.Group;
    const auto drop = ReadDrop(hit);
    const auto receiver = FindFighter(hit.PlayerReceivingLootId);
    const bool isTutorial = !TutorialState::IsCompleted();
    Loot.CountKill();
    if (const auto gain = drop && receiver == self ? CombatExperience::OfLoot(drop->ItemId) : std::nullopt)
        GainExperience(*gain);
    if (isTutorial)
        Loot.SetupTutorialLoot();
    else if (drop && receiver == self)
        AddDrop(*drop);
    if (group && drop && receiver) {
        group->AddLootedItem(receiver->Username, ItemDatabase::GetItem(drop->ItemId), int(drop->Amount));
        group->GiveKillCredit(receiver->Username);
    } else if (group) {
        group->GiveKillCredit();
    }
    if (drop && receiver)
        OnLootReceived(receiver);
    if (monster->IsBoss)
        ApplyBossKill(drop, receiver);
    OnKill(*monster, group ? int(group->Members().size()) : 1);
    if (isTutorial)
        Timers.CancelTask();
}

void FightManager::AddDrop(const ItemChange &drop)
{
    Loot.AddLoot(drop, *serverFight.Monster, bool(serverFight.Group));
    Statistics->AddLoot(drop.ItemId, int(drop.Amount));
}

void FightManager::ApplyBossKill(const std::optional<ItemChange> &drop, const Fighter &receiver)
{
    ReviveAll();
    if (drop && receiver)
        OnBossDroppedLoot(*serverFight.Monster, *drop, receiver->Username);
    const auto event =
        serverFight.Group ? AnalyticsEvent::boss_defeated_group : AnalyticsEvent::boss_defeated_solo;
    AnalyticsManager::CreateAnalyticsEvent(event, serverFight.Monster->Name);
}

Routine<> FightManager::Respawn(double seconds)
{
    if (!TutorialState::IsCompleted()) // The tutorial has only one monster.
        co_return;
    respawnTime = Clock::Now() + seconds;
    Timers.FreezeEnemyTimer();
    Timers.FreezePlayerTimer();
    co_await Clock::Seconds(seconds);
    EndRespawn();
}

/// Ends the wait for the next monster. Also called when an attack arrives, because the monster must then be
/// alive on the server.
void FightManager::EndRespawn()
{
    if (std::exchange(respawnTime, 0) == 0)
        return;
    Timers.UnfreezeEnemyTimer();
    Timers.UnfreezePlayerTimer();
    OnReadyForCombat();
}

void FightManager::OnEnemyHitPlayer(const EnemyHitsPlayerMessage &hit)
{
    FinishHit();
    if (!serverFight.Monster)
        return;
    const auto victim = FindFighter(hit.PlayerId);
    if (IsRunning()) {
        EndRespawn();
        Protection.OnEnemyHitPlayer(hit, victim == self);
        Timers.ResetEnemyTimer();
    }
    Loot.CountDamage(hit.DamageInflicted);
    if (victim == self)
        Statistics->PlayerDamageTaken += hit.DamageInflicted;
    if (victim)
        TakeDamage(victim, hit);
    if (IsRunning())
        OnEnemyAttack(hit);
    if (!victim)
        return;
    // Removes the eaten food immediately. Its slot must be free before new loot arrives, as on the server.
    // The healing follows after a short delay.
    if (const auto *food = ItemDatabase::FindItem(hit.FoodConsumedItemId);
        food && hit.FoodConsumedItemId > 0 && victim == self)
        PlayerData::Instance().Inventory.RemoveItem(*food, 1);
    delayedEffects = {hit, victim};
    if (IsRunning() && state.IsPageVisible())
        effectDelay.Start(FinishHitAfterDelay());
    else
        FinishHit();
}

/// Subtracts the damage of a hit. If the player eats because of the hit, calculates the health before eating,
/// because `hit.PlayerCurrentHealth` already includes the food. This is at least 1, because food that the
/// player has requested can prevent a death.
void FightManager::TakeDamage(const Fighter &victim, const EnemyHitsPlayerMessage &hit)
{
    const bool eats = hit.FoodConsumedItemId > 0;
    if (const auto &group = serverFight.Group) {
        group->AddDamageTaken(victim->Username, hit.DamageInflicted);
        if (hit.PlayerCurrentHealth == 0 && victim->CurrentHealth <= hit.DamageInflicted)
            return Die(victim);
        return SetHealth(victim, eats || hit.PlayerCurrentHealth == 0
                                     ? std::max(1, victim->CurrentHealth - hit.DamageInflicted)
                                     : hit.PlayerCurrentHealth);
    }
    auto &player = PlayerData::Instance();
    if (hit.PlayerCurrentHealth == 0)
        player.ApplyDamage(hit.DamageInflicted, true);
    else
        player.SetCurrentHealth(eats ? std::max(1, player.CurrentHealth() - hit.DamageInflicted)
                                     : hit.PlayerCurrentHealth);
}

/// Raises `OnPlayerAte`. Also unlocks the achievement for eating a burger, which requires that the local
/// player has another burger left.
void FightManager::RaiseFoodEvents(const Fighter &eater, const Item &food)
{
    if (eater == self && food.Name.find("burger") != std::string::npos &&
        PlayerData::Instance().Inventory.ContainsItem(food))
        Achievements::Unlock(AchievementType::EatBurger);
    OnPlayerAte(eater, food);
}

Routine<> FightManager::FinishHitAfterDelay()
{
    co_await Clock::Seconds(EffectDelaySeconds);
    FinishHit();
}

void FightManager::FinishHit()
{
    const auto effects = std::exchange(delayedEffects, std::nullopt);
    if (!effects)
        return;
    const auto &[hit, victim] = *effects;
    if (hit.FoodConsumedItemId > 0) {
        SetHealth(victim, hit.PlayerCurrentHealth);
        if (const auto *food = ItemDatabase::FindItem(hit.FoodConsumedItemId))
            RaiseFoodEvents(victim, *food);
        else
            Log::Error("A player has eaten the unknown item " + std::to_string(hit.FoodConsumedItemId));
    }
    // Checks the health in the server's message, because a dead player's own health is immediately full
    // again.
    if (hit.PlayerCurrentHealth == 0 && !serverFight.Group)
        HandleDeath();
}

void FightManager::HandleDeath()
{
    auto &player = PlayerData::Instance();
    if (!IsRunning()) // The player has already left the fight and is only revived.
        return player.SetCurrentHealth(player.MaxHealth());
    EndCombat(false);
    auto &message = Popups::Open<GenericPopup>(Markup::Localized("you_died"));
    message.SetKind(MessageKind::Death);
    message.CloseFromBackgroundClick = false; // The player may be clicking the food button at this moment.
}

void FightManager::OnItemEffects(const Fighter &fighter,
                                 const std::vector<ItemSpecialEffectTriggerNetwork> &effects)
{
    FinishHit();
    if (!serverFight.Monster)
        return;
    if (!serverFight.Group)
        Log::Info("Triggered lifesteal effect");
    OnItemEffect(fighter);
    for (const auto &item : effects)
        for (const auto &[effect, power] : item.EffectsAndPower) {
            if (effect != ItemEffectTriggerType::Lifesteal)
                Log::Warning(EnumName(effect) + " not handled!");
            else if (fighter == self)
                PlayerData::Instance().AddHealth(power);
            else
                SetHealth(fighter, fighter->CurrentHealth + power);
        }
}

void FightManager::OnKronosLoot(const KronosExtraLootTriggeredMessage &message)
{
    const auto receiver = serverFight.Monster ? FindFighter(message.MemberIndexReceivingLoot) : nullptr;
    if (!receiver)
        return;
    const auto &item = ItemDatabase::GetItem(message.ItemId);
    if (receiver == self)
        Loot.AddKronosLoot({message.ItemId, message.Amount});
    OnLootReceived(receiver);
    if (const auto &group = serverFight.Group)
        group->AddLootedItem(receiver->Username, item, message.Amount);
    Popups::ShowLocalizedToast("combat", "kronos_loot_upgrade_triggered",
                               {receiver->Username, message.Amount, item}, {.customAnimationTime = 30});
}

void FightManager::OnYoink()
{
    if (const auto group = Group())
        ++group->YoinkProcs;
    Popups::ShowLocalizedToast("clan", "yoink_upgrade_triggered", {},
                               {.customAnimationTime = 15, .delaySeconds = 2});
}
