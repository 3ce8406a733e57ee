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
constexpr double SecondsBeforeConsequences = 0.25;

/// The drop of a kill. Returns `std::nullopt` for a kill without loot, and for invalid loot: the kill itself
/// still counts.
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
    if (!battle.Monster)
        return;
    const bool killed = hit.Health <= 0;
    const auto fighter = FindFighter(hit.PlayerId);
    auto &player = PlayerData::Instance();
    if (hit.UseAmmunition && fighter == self)
        player.Equipment.DeductAmmunition(1);
    if (IsRunning())
        ShowHit(hit);
    if (battle.Group && fighter)
        battle.Group->AddDamageDealt(fighter->Username, hit.Damage);
    const float experienceMultiplier = ExperienceMultiplier();
    if (killed)
        ApplyKill(hit);
    if (fighter == self) {
        for (const auto &gain :
             CombatExperience::OfHit(hit.Damage, player.GetAttackStyle(), experienceMultiplier).Gains)
            Learn(gain);
        Statistics->PlayerDamageDealt += hit.Damage;
        Statistics->EnemiesKilled += killed;
    }
    if (IsRunning() && killed && hit.EndCombat)
        EndWithLoot(false);
}

void FightManager::ShowHit(const PlayerHitsEnemyMessage &hit)
{
    Revive();
    if (const auto fighter = FindFighter(hit.PlayerId))
        Timers.ResetPlayerTimer(*fighter);
    const bool killed = hit.Health <= 0;
    battle.EnemyHealth = killed ? Task()->EnemyHealth : hit.Health;
    if (killed)
        respawn.Start(Respawn(hit.EnemyRespawnTimeMS / 1000.0));
    OnPlayerAttack(hit);
}

/// Adds experience. It is animated only while the fight is visible, because each animation redraws the window
/// for two seconds.
void FightManager::Learn(const ExperienceGain &gain) const
{
    PlayerData::Instance().Skills.AddExperience(gain.Skill, gain.Amount, state.IsInView());
}

void FightManager::ApplyKill(const PlayerHitsEnemyMessage &hit)
{
    const auto *monster = battle.Monster; // Copied, because the end of the tutorial resets `battle`.
    const auto group = battle.Group;
    const auto drop = ReadDrop(hit);
    const auto winner = FindFighter(hit.PlayerReceivingLootId);
    const bool isGuided = !TutorialState::IsCompleted();
    Loot.CountKill();
    if (const auto gain = drop && winner == self ? CombatExperience::OfLoot(drop->ItemId) : std::nullopt)
        Learn(*gain);
    if (isGuided)
        Loot.SetupTutorialLoot();
    else if (drop && winner == self)
        Win(*drop);
    if (group && drop && winner) {
        group->AddLootedItem(winner->Username, ItemDatabase::GetItem(drop->ItemId), int(drop->Amount));
        group->GiveKillCredit(winner->Username);
    } else if (group) {
        group->GiveKillCredit();
    }
    if (drop && winner)
        OnLootWon(winner);
    if (monster->IsBoss)
        ApplyBoss(drop, winner);
    OnKill(*monster, group ? int(group->Members().size()) : 1);
    if (isGuided)
        Timers.CancelTask();
}

void FightManager::Win(const ItemChange &drop)
{
    Loot.AddLoot(drop, *battle.Monster, bool(battle.Group));
    Statistics->AddLoot(drop.ItemId, int(drop.Amount));
}

void FightManager::ApplyBoss(const std::optional<ItemChange> &drop, const Fighter &winner)
{
    RaiseAll();
    if (drop && winner)
        OnBossDefeated(*battle.Monster, *drop, winner->Username);
    const auto event =
        battle.Group ? AnalyticsEvent::boss_defeated_group : AnalyticsEvent::boss_defeated_solo;
    AnalyticsManager::CreateAnalyticsEvent(event, battle.Monster->Name);
}

Routine<> FightManager::Respawn(double seconds)
{
    if (!TutorialState::IsCompleted()) // The tutorial has only one monster.
        co_return;
    readyAt = Clock::Now() + seconds;
    Timers.FreezeEnemyTimer();
    Timers.FreezePlayerTimer();
    co_await Clock::Seconds(seconds);
    Revive();
}

/// Ends the wait for the monster's respawn. Also called for every attack, because an attack shows that the
/// monster is alive again on the server.
void FightManager::Revive()
{
    if (std::exchange(readyAt, 0) == 0)
        return;
    Timers.UnfreezeEnemyTimer();
    Timers.UnfreezePlayerTimer();
    OnReadyForCombat();
}

void FightManager::OnEnemyHitPlayer(const EnemyHitsPlayerMessage &hit)
{
    FinishHit();
    if (!battle.Monster)
        return;
    const auto victim = FindFighter(hit.PlayerId);
    if (IsRunning()) {
        Revive();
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
    // Removed immediately and not after the delay, or loot that arrives in between would be added to another
    // slot than on the server.
    if (const auto *food = ItemDatabase::FindItem(hit.FoodConsumedItemId);
        food && hit.FoodConsumedItemId > 0 && victim == self)
        PlayerData::Instance().Inventory.RemoveItem(*food, 1);
    pending = {hit, victim};
    if (IsRunning() && state.IsInView())
        consequences.Start(FinishHitSoon());
    else
        FinishHit();
}

/// Applies a hit's damage. If the player eats because of the hit, the health that the server sent already
/// includes the food, so it is not used here.
void FightManager::TakeDamage(const Fighter &victim, const EnemyHitsPlayerMessage &hit)
{
    const bool eats = hit.FoodConsumedItemId > 0;
    if (const auto &group = battle.Group) {
        group->AddDamageTaken(victim->Username, hit.DamageInflicted);
        if (hit.PlayerCurrentHealth == 0 && victim->CurrentHealth <= hit.DamageInflicted)
            return Fall(victim);
        return SetHealth(victim, eats || hit.PlayerCurrentHealth == 0
                                     ? std::max(1, victim->CurrentHealth - hit.DamageInflicted)
                                     : hit.PlayerCurrentHealth);
    }
    if (!eats && hit.PlayerCurrentHealth > 0)
        PlayerData::Instance().SetCurrentHealth(hit.PlayerCurrentHealth);
    else
        PlayerData::Instance().ApplyDamage(hit.DamageInflicted, true);
}

/// Raises `OnPlayerAte`. Only the player's own food counts for the achievement, and only if some of it is
/// left.
void FightManager::NotifyOfMeal(const Fighter &eater, const Item &food)
{
    if (eater == self && food.Name.find("burger") != std::string::npos &&
        PlayerData::Instance().Inventory.ContainsItem(food))
        Achievements::Unlock(AchievementType::EatBurger);
    OnPlayerAte(eater, food);
}

Routine<> FightManager::FinishHitSoon()
{
    co_await Clock::Seconds(SecondsBeforeConsequences);
    FinishHit();
}

void FightManager::FinishHit()
{
    const auto done = std::exchange(pending, std::nullopt);
    if (!done)
        return;
    const auto &[hit, victim] = *done;
    if (hit.FoodConsumedItemId > 0) {
        SetHealth(victim, hit.PlayerCurrentHealth);
        if (const auto *food = ItemDatabase::FindItem(hit.FoodConsumedItemId))
            NotifyOfMeal(victim, *food);
        else
            Log::Error("Somebody ate the unknown item " + std::to_string(hit.FoodConsumedItemId));
    }
    // Checks the message and not the player's health, which is full again immediately after a death.
    if (hit.PlayerCurrentHealth == 0 && !battle.Group)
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
    if (!battle.Monster)
        return;
    if (!battle.Group)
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
    const auto winner = battle.Monster ? FindFighter(message.MemberIndexReceivingLoot) : nullptr;
    if (!winner)
        return;
    const auto &item = ItemDatabase::GetItem(message.ItemId);
    if (winner == self)
        Loot.AddKronosLoot({message.ItemId, message.Amount});
    OnLootWon(winner);
    if (const auto &group = battle.Group)
        group->AddLootedItem(winner->Username, item, message.Amount);
    Popups::ShowLocalizedToast("combat", "kronos_loot_upgrade_triggered",
                               {winner->Username, message.Amount, item}, {.customAnimationTime = 30});
}

void FightManager::OnYoink()
{
    if (const auto group = Group())
        ++group->YoinkProcs;
    Popups::ShowLocalizedToast("clan", "yoink_upgrade_triggered", {},
                               {.customAnimationTime = 15, .delaySeconds = 2});
}
