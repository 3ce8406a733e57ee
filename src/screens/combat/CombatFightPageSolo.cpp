#include "screens/combat/CombatFightPageSolo.h"

#include "screens/combat/CombatTaskStatsPopup.h"
#include "state/combat/FightManager.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/motion/ParticleEffectManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/Popups.h"

CombatFightPageSolo::CombatFightPageSolo(Screen *above) : Screen(above)
{
    WhileActive(FightManager::OnBegin, [this] {
        SetupFight();
        Start(PlayEntry());
    });
    WhileActive(FightManager::OnPlayerAttack, [this](const auto &hit) { OnPlayerAttack(hit); });
    WhileActive(FightManager::OnEnemyAttack, [this] { enemy.DoAttackAnimation(); });
    WhileActive(FightManager::OnReadyForCombat, [this] { enemy.HandleRespawn(); });
    WhileActive(FightManager::OnMeal, [this] { PlayAt(player.healthBar, ParticleEffectType::Heal, 1); });
    WhileActive(escape.OnClick, [] { NavigationManager::Instance().SelectTab(Content::HomePage); });
    WhileActive(quickExit.OnClick, [] { FightManager::Instance().LeaveWithLoot(); });
    WhileActive(endBossRun.OnClick, [this] { OnEndBossRunButtonPressed(); });
    WhileActive(statistics.OnClick, OnStatisticsButtonPressed);
}

void CombatFightPageSolo::OnShown()
{
    if (FightManager::Instance().IsRunning())
        SetupFight();
}

void CombatFightPageSolo::OnHidden()
{
    for (auto *fighter : {&enemy.body, &player.body}) // who may still be on his way in
        fighter->SetOffset({});
    ParticleEffectManager::Instance().Effect(ParticleEffectType::Sleeping).Stop();
    auto &background = GameBackgroundManager::Instance();
    if (background.ActiveBackground().Type == BackgroundType::BossFights)
        background.SetBackground(BackgroundType::Game);
}

/// As the fight stands now: it may have gone on for hours.
void CombatFightPageSolo::SetupFight()
{
    const auto &fight = FightManager::Instance();
    enemy.Setup(*fight.Task(), fight.NpcAttackStyleWeakness());
    enemy.SetHealth(fight.EnemyHealth());
    if (fight.RespawnTimer() > 0)
        ShowDeath();
    else // the one before may have died a moment ago
        ParticleEffectManager::Instance().Effect(ParticleEffectType::Sleeping).Stop();
    ShowButtons();
    if (fight.Task()->IsBoss)
        GameBackgroundManager::Instance().SetBackground(BackgroundType::BossFights);
}

Routine<> CombatFightPageSolo::PlayEntry()
{
    constexpr double time = 0.4;
    enemy.body.SetOffset({700, 0});
    player.body.SetOffset({-700, 0});
    enemy.body.SetOffset({}, time);
    co_await Clock::Seconds(time);
    player.body.SetOffset({}, time);
}

void CombatFightPageSolo::OnPlayerAttack(const PlayerHitsEnemyMessage &hit)
{
    enemy.ShowHit(hit.Damage);
    enemy.SetHealth(std::max(0, hit.Health));
    if (hit.Health > 0)
        return;
    ShowDeath();
    PlayAt(player.body, ParticleEffectType::MagicEnchant, 1);
}

void CombatFightPageSolo::ShowDeath()
{
    const double seconds = FightManager::Instance().RespawnTimer();
    enemy.HandleDeath(seconds);
    PlayAt(enemy.icon, ParticleEffectType::Sleeping, seconds);
}

void CombatFightPageSolo::OnEndBossRunButtonPressed()
{
    Popups::Ask("end_combat_run_confirmation", [page = QPointer(this)] {
        FightManager::Instance().EndBossRun();
        if (page)
            page->ShowButtons();
    });
}

void CombatFightPageSolo::OnStatisticsButtonPressed()
{
    const auto &fight = FightManager::Instance();
    Popups::Open<CombatTaskStatsPopup>(fight.Task(), fight.Statistics,
                                       fight.Protection.CurrentEnemyAttackStyle(),
                                       fight.NpcAttackStyleWeakness());
}

void CombatFightPageSolo::ShowButtons()
{
    const auto &fight = FightManager::Instance();
    quickExit.SetInteractable(!fight.Task()->IsBoss);
    endBossRun.SetVisible(fight.CanEndBossRun());
}

/// Not under the loot, which the player is looking at.
void CombatFightPageSolo::PlayAt(const Widget &place, ParticleEffectType effect, double seconds) const
{
    if (PopupManager::Instance().PopupIsActive(HardPopup::CombatLootPopup))
        return;
    ParticleEffectManager::Instance().PlayEffectForDuration(effect, seconds,
                                                            place.Place().center() - area.Place().center());
}
