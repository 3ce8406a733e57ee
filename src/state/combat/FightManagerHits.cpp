#include "data/combat/CombatExperience.h"
#include "data/settings/SettingsDatabase.h"
#include "state/clan/GuildManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "state/player/Achievements.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr double SecondsBeforeConsequences = 0.25;

/// Nothing for a kill without a drop, and for one that cannot be read: the kill itself still counts.
std::optional<ItemChange> ReadDrop(const PlayerHitsEnemyMessage &hit)
{
    if (!hit.Loot)
        return std::nullopt;
    if (hit.Loot->size() == 2 && ItemDatabase::FindItem(hit.Loot->front()) && hit.Loot->back() > 0)
        return ItemChange{hit.Loot->front(), hit.Loot->back()};
    Log::Error("The monster's loot cannot be read");
    return std::nullopt;
}

void CollectClanCredits()
{
    const int credits = GuildManager::Instance().RunCreditsThroughModifiersAndAddToPlayer(
        SettingsDatabase::SharedSettings().ClanCreditsPerBossKill);
    if (GuildManager::FindOurGuild())
        Popups::ShowLocalizedToast(
            "clan", "you_collected_clan_credits", {credits},
            {.customAnimationTime = 15, .type = TogglableSoftMessagePopupType::collected_clan_credits});
}
} // namespace

void FightManager::OnPlayerHitEnemy(const PlayerHitsEnemyMessage &hit)
{
    FinishHit();
    if (!running)
        return;
    Revive();
    const bool killed = hit.Health <= 0;
    auto &player = PlayerData::Instance();
    if (hit.UseAmmunition)
        player.Equipment.DeductAmmunition(1);
    Timers.ResetPlayerTimer(self);
    enemyHealth = killed ? task->EnemyHealth : hit.Health;
    if (killed)
        respawn.Start(Respawn(hit.EnemyRespawnTimeMS / 1000.0));
    OnPlayerAttack(hit);
    if (killed)
        BookKill(hit);
    for (const auto &gain : CombatExperience::OfHit(hit.Damage, player.GetAttackStyle()).Gains)
        Learn(gain);
    Statistics->PlayerDamageDealt += hit.Damage;
    if (!killed || !hit.EndCombat)
        return;
    // Ending the fight empties the bag.
    Loot.LootAllItems();
    EndCombat(false);
}

/// It floats up only over the fight: out of view, each blow would draw frames for two seconds.
void FightManager::Learn(const ExperienceGain &gain) const
{
    PlayerData::Instance().Skills.AddExperience(gain.Skill, gain.Amount, inView);
}

void FightManager::BookKill(const PlayerHitsEnemyMessage &hit)
{
    const auto drop = ReadDrop(hit);
    Loot.CountKill();
    ++Statistics->EnemiesKilled;
    PlayerData::Instance().Exterminating.AddKills(*task, 1, 1);
    if (const auto gain = drop ? CombatExperience::OfLoot(drop->ItemId) : std::nullopt)
        Learn(*gain);
    if (!TutorialState::IsCompleted()) {
        Loot.SetupTutorialLoot();
    } else if (drop) {
        Loot.AddLoot(*drop, *task);
        Statistics->AddLoot(drop->ItemId, int(drop->Amount));
    }
    if (task->Name.find("dragon") != std::string::npos)
        Achievements::Unlock(AchievementType::KillDragon);
    if (task->IsBoss)
        BookBoss(drop);
}

void FightManager::BookBoss(const std::optional<ItemChange> &drop)
{
    auto &player = PlayerData::Instance();
    player.SetCurrentHealth(player.MaxHealth());
    if (drop)
        OnBossDefeated(*task, ItemDatabase::GetItem(drop->ItemId), int(drop->Amount));
    Achievements::Unlock(AchievementType::KillBoss);
    CollectClanCredits();
}

Routine<> FightManager::Respawn(double seconds)
{
    readyAt = Clock::Now() + seconds;
    Timers.FreezeEnemyTimer();
    Timers.FreezePlayerTimer();
    if (!TutorialState::IsCompleted()) // its only monster stays dead
        co_return;
    co_await Clock::Seconds(seconds);
    Revive();
}

/// Blows also bring the monster back: only the living strike and are struck, and a kill may have been late.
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
    if (!running)
        return;
    Revive();
    auto &player = PlayerData::Instance();
    Loot.CountDamage(hit.DamageInflicted);
    Protection.OnEnemyHitPlayer(hit);
    Timers.ResetEnemyTimer();
    Statistics->PlayerDamageTaken += hit.DamageInflicted;
    if (hit.FoodConsumedItemId <= 0 && hit.PlayerCurrentHealth > 0)
        player.SetCurrentHealth(hit.PlayerCurrentHealth);
    else
        player.ApplyDamage(hit.DamageInflicted, true);
    OnEnemyAttack(hit);
    // At once, or loot that arrives meanwhile would land in another slot than on the server.
    if (const auto *food = ItemDatabase::FindItem(hit.FoodConsumedItemId); food && hit.FoodConsumedItemId > 0)
        player.Inventory.RemoveItem(*food, 1);
    pending = hit;
    if (inView)
        consequences.Start(FinishHitSoon());
    else
        FinishHit();
}

/// Nothing is unlocked by the last piece.
void FightManager::TellOfMeal(const Item &food)
{
    if (food.Name.find("burger") != std::string::npos && PlayerData::Instance().Inventory.ContainsItem(food))
        Achievements::Unlock(AchievementType::EatBurger);
    OnMeal(food);
}

Routine<> FightManager::FinishHitSoon()
{
    co_await Clock::Seconds(SecondsBeforeConsequences);
    FinishHit();
}

void FightManager::FinishHit()
{
    const auto hit = std::exchange(pending, std::nullopt);
    if (!hit)
        return;
    if (hit->FoodConsumedItemId > 0) {
        PlayerData::Instance().SetCurrentHealth(hit->PlayerCurrentHealth);
        if (const auto *food = ItemDatabase::FindItem(hit->FoodConsumedItemId))
            TellOfMeal(*food);
        else
            Log::Error("The player ate the unknown item " + std::to_string(hit->FoodConsumedItemId));
    }
    // The message decides: the player's own health is full again as soon as he has died.
    if (hit->PlayerCurrentHealth == 0)
        HandleDeath();
}

void FightManager::HandleDeath()
{
    EndCombat(false);
    Popups::ShowLocalized("you_died");
}

void FightManager::OnItemEffects(const std::vector<ItemSpecialEffectTriggerNetwork> &effects)
{
    FinishHit();
    if (!running)
        return;
    for (const auto &item : effects)
        for (const auto &[effect, power] : item.EffectsAndPower) {
            if (effect == ItemEffectTriggerType::Lifesteal)
                PlayerData::Instance().AddHealth(power);
            else
                Log::Warning(EnumName(effect) + " not handled!");
        }
}

void FightManager::OnKronosLoot(const KronosExtraLootTriggeredMessage &message)
{
    if (!running || message.MemberIndexReceivingLoot != 0)
        return;
    const auto &item = ItemDatabase::GetItem(message.ItemId);
    Loot.AddKronosLoot({message.ItemId, message.Amount});
    Popups::ShowLocalizedToast("combat", "kronos_loot_upgrade_triggered",
                               {PlayerData::Instance().Username, message.Amount, item},
                               {.customAnimationTime = 30});
}
