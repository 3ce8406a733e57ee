/*
 * Switches between the normal game window and the fight view, and keeps the view up to date from
 * ClanBossFightManager. The start, the end and the loot of a fight are handled through
 * `subscriptions`, even while the view is hidden. The other handlers work only while it is active.
 * Both opening and closing the view swap the game frame first and then call
 * OnPageVisibilityChanged, so that the manager and the background match what is on the screen.
 */
#include "screens/clanevents/bosses/ClanBossFightPage.h"

#include "base/NumberFormat.h"
#include "data/clanevents/ClanBossDatabase.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "screens/clanevents/bosses/ClanBossDefeatedPopup.h"
#include "screens/combat/AttackBar.h"
#include "screens/combat/CombatTaskStatsPopup.h"
#include "session/NetworkEvents.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/player/PlayerData.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using namespace LocalizationManager;

ClanBossFightPage::ClanBossFightPage(ViewModel *parent, GameFrame &frame) : ActivityView(parent, frame)
{
    using Fight = ClanBossFightManager;
    // This event has to arrive while the page is hidden, because it is what opens the page.
    subscriptions.Subscribe(Fight::OnStart, [this] { OnStart(); });
    subscriptions.Subscribe(Fight::OnEnd, [this] { OnEnd(); });
    subscriptions.Subscribe(Fight::OnLootReceived, [] { Popups::Open<ClanBossDefeatedPopup>(true); });
    WhileActive(Fight::OnPartyAttack, [this](int damage) { enemy.ShowHit(damage); });
    WhileActive(Fight::OnEnemyAttack, [this] { enemy.DoAttackAnimation(); });
    WhileActive(leaveView.OnClick, [this] { LeaveBossFightView(); });
    WhileActive(leaveFight.OnClick, OnLeaveEventButtonPressed);
    WhileActive(statistics.OnClick, OnStatsButtonPressed);
    // Does nothing while the manager has no boss for the fight loot. Passing `false` opens the
    // popup even if the player has disabled it after kills.
    WhileActive(loot.OnClick, [] {
        if (ClanBossFightManager::Instance().BossOfFightLoot())
            Popups::Open<ClanBossDefeatedPopup>(false);
    });
    // Leaves this view when the player joins a party, because the view would cover the party.
    WhileActive(NetworkEvents::OnJoinedClanEventMessageReceived, [this](const JoinClanEventMessage &message) {
        if (PlayerData::IsOwnName(message.Username))
            LeaveBossFightView();
    });
    KeepFresh([this] { SetupEnemy(); });
    KeepFresh([this] { ShowFighters(); }, Fight::OnFightersChanged);
    // The loot button shares this event with the health bar, so it can appear as soon as the boss
    // has been killed.
    KeepFresh(
        [this] {
            enemy.SetHealth(Fight::Instance().EnemyHealth());
            loot.SetVisible(Fight::Instance().HasKilledBoss());
        },
        Fight::OnProgress);
    Every(1, [this] { ShowRuntime(); });
    Every(AttackBarUpdateSeconds, [this] { ShowSharedAttack(); });
}

void ClanBossFightPage::OnStart()
{
    SetActive(false); // the previous fight may still be shown
    // Removes the banner that LeaveBossFightView may have shown, because the view itself is about
    // to open.
    CombatActiveStaticPopup::Instance().SetActive(false);
    ReturnToBossFightView();
}

// Runs the same steps whether the view or the banner is shown when the fight ends.
// RestoreGameFrame can therefore be called after the player has already left the view.
void ClanBossFightPage::OnEnd()
{
    CombatActiveStaticPopup::Instance().Hide(ClanBossFightManager::Instance().Task());
    RestoreGameFrame();
    OnPageVisibilityChanged(false);
}

void ClanBossFightPage::ReturnToBossFightView()
{
    ReplaceGameFrame();
    OnPageVisibilityChanged(true);
}

// Changes only the display, and the fight goes on. The banner gets one callback for leaving the
// fight and one for returning to this view.
void ClanBossFightPage::LeaveBossFightView()
{
    RestoreGameFrame();
    OnPageVisibilityChanged(false);
    CombatActiveStaticPopup::Instance().Setup(ClanBossFightManager::Instance().Task(),
                                              OnLeaveEventButtonPressed, [this] { ReturnToBossFightView(); });
}

// Call this after each swap of the game frame. Otherwise the manager would keep the old
// visibility, and the background would not fit the window.
void ClanBossFightPage::OnPageVisibilityChanged(bool isVisible)
{
    ClanBossFightManager::Instance().IsPageVisible = isVisible;
    GameBackgroundManager::Instance().SetBackground(isVisible ? BackgroundType::BossFights
                                                              : BackgroundType::Game);
}

void ClanBossFightPage::SetupEnemy()
{
    const auto &fight = ClanBossFightManager::Instance();
    // Requires a current boss, because the result of `Boss()` is dereferenced.
    enemy.Setup(fight.Task(), fight.Boss()->AttackStyleWeakness);
}

// Passes on only the ids. Each entry looks up its fighter by id and follows the progress of the
// fight by itself, so this has to run only when the set of fighters changes.
void ClanBossFightPage::ShowFighters()
{
    std::vector<std::uint8_t> ids;
    for (const auto &[id, fighter] : ClanBossFightManager::Instance().Fighters())
        ids.push_back(id);
    fighters.Fill(std::move(ids));
}

/// Shows how long the player has been fighting, in two units such as hours and minutes. If the fight began
/// before the player joined, also shows its total duration.
void ClanBossFightPage::ShowRuntime()
{
    const auto &fight = ClanBossFightManager::Instance();
    const auto now = GameTime::Now();
    const auto ownDuration = GetLocalizedTimerWithTwoValues(fight.RunStartTime(), now);
    const auto groupStart = fight.GroupStartTime();
    // If the group began 65 minutes ago and the player joined 10 minutes ago, both durations
    // appear, with the group's first.
    runtime.SetText(groupStart ? GetLocalizedTimerWithTwoValues(*groupStart, now) + " - " + ownDuration
                               : ownDuration);
}

void ClanBossFightPage::ShowSharedAttack()
{
    const auto &fight = ClanBossFightManager::Instance();
    // The timer is in seconds, so the interval is converted from milliseconds: 2400 becomes 2.4.
    const double timer = fight.SharedPlayerAttackTimer(), interval = fight.SharedPlayerAttackSpeedMs / 1000.0;
    // With a timer of 0.6 and an interval of 2.4 the bar is a quarter full. A timer beyond the
    // interval leaves it full, and an interval of 0 leaves it empty instead of dividing by zero.
    sharedAttack.SetValue(interval > 0 ? std::min(1.0, timer / interval) : 0);
    sharedAttack.SetText(GetLocalizedValue("player_attacks_progress", NumberFormat::Grouped(timer, 1),
                                           NumberFormat::Grouped(interval, 2)));
}

void ClanBossFightPage::OnStatsButtonPressed()
{
    const auto &fight = ClanBossFightManager::Instance();
    const auto &boss = fight.Task();
    Popups::Open<CombatTaskStatsPopup>(&boss, fight.Statistics, boss.UsedAttackStyle,
                                       boss.AttackStyleWeakness);
}

/// Requests to leave the fight after a confirmation. The fight ends when the server has responded.
void ClanBossFightPage::OnLeaveEventButtonPressed()
{
    // Read when the button is pressed, so the question does not change if the player dies while
    // the dialog is open.
    const bool isDead = ClanBossFightManager::Instance().LocalPlayerIsDead();
    Popups::Ask(isDead ? "leave_clan_boss_fight_dead_confirmation" : "are_you_sure",
                [] { ClanBossFightManager::Instance().Leave(); }, {.actionKey = "leave_fight"});
}
