#include "screens/combat/CombatFightPage.h"

#include "screens/combat/CombatTaskStatsPopup.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/motion/ParticleEffectManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

CombatFightPage::CombatFightPage(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(FightManager::OnBegin, [this] {
        ShowFight();
        Start(PlaySlideIn());
    });
    WhileActive(FightManager::OnPlayerAttack, [this](const auto &hit) { OnPlayerAttack(hit); });
    WhileActive(FightManager::OnEnemyAttack, [this] { enemy.DoAttackAnimation(); });
    WhileActive(FightManager::OnReadyForCombat, [this] { enemy.HandleRespawn(); });
    KeepFresh([this] { ShowButtons(); }, FightManager::OnBegin, CombatTeamManager::OnTeamChanged);
    WhileActive(leaveView.OnClick, [] { NavigationManager::Instance().SelectTab(Content::HomePage); });
    WhileActive(quickExit.OnClick, [] { FightManager::Instance().LeaveWithLoot(); });
    WhileActive(endBossRun.OnClick, [this] { OnEndBossRunButtonPressed(); });
    WhileActive(statistics.OnClick, OnStatisticsButtonPressed);
}

void CombatFightPage::OnShown()
{
    if (FightManager::Instance().IsRunning())
        ShowFight();
}

void CombatFightPage::OnHidden()
{
    enemy.body.SetOffset({}); // the slide-in animation may still be running
    for (auto *panel : PlayerPanels())
        panel->body.SetOffset({});
    ParticleEffectManager::Instance().Effect(ParticleEffectType::Sleeping).Stop();
    auto &background = GameBackgroundManager::Instance();
    if (background.ActiveBackground().Type == BackgroundType::BossFights)
        background.SetBackground(BackgroundType::Game);
}

void CombatFightPage::ShowFight()
{
    const auto &fight = FightManager::Instance();
    enemy.Setup(*fight.Task(), fight.NpcAttackStyleWeakness());
    enemy.SetHealth(fight.EnemyHealth());
    if (fight.RespawnTimer() > 0)
        ShowDeath();
    else // the effect of the previous monster's death may still be playing
        ParticleEffectManager::Instance().Effect(ParticleEffectType::Sleeping).Stop();
    if (fight.Task()->IsBoss)
        GameBackgroundManager::Instance().SetBackground(BackgroundType::BossFights);
}

Routine<> CombatFightPage::PlaySlideIn()
{
    constexpr double enemySeconds = 0.4;
    enemy.body.SetOffset({700, 0});
    for (auto *panel : PlayerPanels())
        panel->body.SetOffset({-700, 0});
    enemy.body.SetOffset({}, enemySeconds);
    co_await Clock::Seconds(enemySeconds);
    for (size_t i = 0; i < PlayerPanels().size();
         ++i) { // the number of players may change during the animation
        PlayerPanels()[i]->body.SetOffset({}, SlideInSeconds());
        co_await Clock::Seconds(SlideInSeconds());
    }
}

void CombatFightPage::OnPlayerAttack(const PlayerHitsEnemyMessage &hit)
{
    enemy.ShowHit(hit.Damage);
    enemy.SetHealth(std::max(0, hit.Health));
    if (hit.Health <= 0)
        ShowDeath();
}

void CombatFightPage::ShowDeath()
{
    const double seconds = FightManager::Instance().RespawnTimer();
    enemy.HandleDeath(seconds);
    PlayEffectAt(enemy.icon, ParticleEffectType::Sleeping, seconds);
}

void CombatFightPage::OnEndBossRunButtonPressed()
{
    Popups::Ask("end_combat_run_confirmation",
                [page = QPointer(this)] {
                    auto &fight = FightManager::Instance();
                    // Does nothing if the series of boss fights has ended while the dialog was open.
                    if (!fight.CanEndBossRun())
                        return;
                    fight.EndBossRun();
                    if (page)
                        page->ShowButtons();
                },
                {.actionKey = "end_after_this_round"});
}

void CombatFightPage::OnStatisticsButtonPressed()
{
    const auto &fight = FightManager::Instance();
    Popups::Open<CombatTaskStatsPopup>(fight.Task(), fight.Statistics,
                                       fight.Protection.CurrentEnemyAttackStyle(),
                                       fight.NpcAttackStyleWeakness());
}

void CombatFightPage::ShowButtons()
{
    const auto &fight = FightManager::Instance();
    if (!fight.IsRunning())
        return;
    quickExit.SetInteractable(!fight.Task()->IsBoss && !fight.Group());
    endBossRun.SetVisible(fight.CanEndBossRun());
}

/// Plays an effect in the centre of a widget, unless the loot popup would cover the effect.
void CombatFightPage::PlayEffectAt(const Widget &target, ParticleEffectType effect, double seconds) const
{
    if (PopupManager::Instance().PopupIsActive(HardPopup::CombatLootPopup))
        return;
    ParticleEffectManager::Instance().PlayEffectForDuration(
        effect, seconds, target.Bounds().center() - wholePage.Bounds().center());
}
