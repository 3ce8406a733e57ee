/*
 * Takes a clan event from its offer to its result, and swaps the normal game window for the event
 * view in between. MinigameManager's events drive it: OnStart prepares the widgets and enters the
 * view, and OnEnd restores the window and opens the result. In between, the player can switch with
 * LeaveMinigameView and ReturnToMinigameView, which keep the frame, the banner and the visibility
 * flag in step. Code that reads CurrentMinigame relies on an event being set, while OnEnd works
 * with the minigame passed to it.
 */
#include "screens/clanevents/events/ClanEventPage.h"

#include "base/NumberFormat.h"
#include "data/clanevents/ClanEventRules.h"
#include "data/skilling/JobTask.h"
#include "data/skilling/SkillManager.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "screens/clanevents/events/ClanCombatLootEventFinishedPopup.h"
#include "screens/clanevents/events/MinigameEndedPopup.h"
#include "screens/clanevents/events/MinigameInvitationPopup.h"
#include "state/clanevents/ClanEventFight.h"
#include "state/player/PlayerData.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"
#include "ui/text/TimeText.h"

using namespace LocalizationManager;

namespace
{
constexpr double FillSeconds = 0.1;

void ShowExperienceSummary(const Minigame &minigame)
{
    const auto *self = MinigameManager::Instance().Find(PlayerData::Instance().Username);
    const auto *enemy = ClanEventRules::FindEnemy();
    Popups::ShowLocalized("combat_experience_event_ended",
                          {Markup::Localized(enemy ? enemy->Name : ""), self->EventProgress,
                           NumberFormat::Grouped(double(self->ExperienceReceived)),
                           GetLocalizedTimerWithTwoValues(minigame.StartTime, GameTime::Now())},
                          {.Kind = MessageKind::Victory});
}
} // namespace

// Offers, starts, ends and clicks on the banner go through `subscriptions`, because they occur
// while the game window is shown. The page's own buttons and refreshes are tied to the page being
// active.
ClanEventPage::ClanEventPage(ViewModel *parent, GameFrame &frame, MinigameActiveStaticPopup &banner)
    : ActivityView(parent, frame), banner(banner)
{
    subscriptions.Subscribe(MinigameManager::OnOffered, [] { Popups::Open<MinigameInvitationPopup>(); });
    subscriptions.Subscribe(MinigameManager::OnStart, [this] { OnStart(); });
    subscriptions.Subscribe(MinigameManager::OnEnd, std::bind_front(&ClanEventPage::OnEnd, this));
    subscriptions.Subscribe(banner.returnToEvent.OnClick, [this] { ReturnToMinigameView(); });
    WhileActive(leaveView.OnClick, [this] { LeaveMinigameView(); });
    WhileActive(loot.OnClick, [] { Popups::Open<ClanCombatLootEventFinishedPopup>(); });
    WhileActive(endAutoRun.OnClick, [] { MinigameManager::Instance().RequestEndOfAutoRun(); });
    // Visibility is set once in OnStart, but this follows the flag. If auto-run ends during an
    // event, the button stays visible and becomes disabled.
    KeepFresh([this] { endAutoRun.SetInteractable(MinigameManager::Instance().CurrentMinigame->AutoRun); },
              MinigameManager::OnChanged);
    KeepFresh([this] { SetupTitle(); });
    KeepFresh([this] { ShowProgress(); }, MinigameManager::OnProgress);
    Every(1, [this] { ShowTime(); });
}

// Chooses the widgets that fit the event type before the view is entered. CurrentMinigame must
// already be set when OnStart is emitted.
void ClanEventPage::OnStart()
{
    const auto &minigame = *MinigameManager::Instance().CurrentMinigame;
    endAutoRun.SetVisible(minigame.AutoRun);
    extraReward.SetVisible(!minigame.IsCombatEvent());
    // An experience event is also a combat event, so the exact type is tested here instead of
    // IsCombatEvent.
    loot.SetVisible(minigame.EventType == ClanEventType::CombatBigLootDaily);
    skilling.SetActive(!minigame.IsCombatEvent());
    combat.SetActive(minigame.IsCombatEvent());
    NavigationManager::Instance().SelectTab(Content::HomePage);
    SetActive(false); // with auto-run, the previous event may still be shown
    ReturnToMinigameView();
}

// Shared by the start of an event and the banner's button. The own attack power is updated on each
// entry, so a change made while the player was away is taken into account.
void ClanEventPage::ReturnToMinigameView()
{
    banner.Hide();
    MinigameManager::Instance().UpdateOwnAttackPower();
    ReplaceGameFrame();
    OnPageVisibilityChanged(true);
}

// Leaves the view without ending the event. The banner is filled from the current minigame, so
// this must be called while an event is set.
void ClanEventPage::LeaveMinigameView()
{
    RestoreGameFrame();
    OnPageVisibilityChanged(false);
    NavigationManager::Instance().SelectTab(Content::HomePage);
    banner.Setup(*MinigameManager::Instance().CurrentMinigame);
}

// Called by hand wherever the frame is replaced or restored, so that the manager's flag and the
// background match what is on screen. A new way in or out of the view must call it too.
void ClanEventPage::OnPageVisibilityChanged(bool isVisible)
{
    MinigameManager::Instance().IsPageVisible = isVisible;
    GameBackgroundManager::Instance().SetBackground(isVisible ? BackgroundType::Minigame
                                                              : BackgroundType::Game);
}

// Cleans up first and shows the result afterwards. The cleanup doesn't ask whether the player had
// left the view, so it covers both the open page and the banner.
void ClanEventPage::OnEnd(const Minigame &minigame, const MinigameEndedMessage *message)
{
    // This has to come before the result popup is opened below, which would otherwise be closed at
    // once.
    Popups::CloseAll();
    banner.Hide();
    RestoreGameFrame();
    OnPageVisibilityChanged(false);
    // Without a message there is no result to show, but the view has already been closed by the
    // steps above.
    if (!message)
        return;
    switch (minigame.EventType) {
    case ClanEventType::Gathering:
    case ClanEventType::Crafting:
        Popups::Prepare<MinigameEndedPopup>(true).Setup(*message, minigame);
        break;
    case ClanEventType::CombatBigExpDaily:
        ShowExperienceSummary(minigame);
        break;
    case ClanEventType::CombatBigLootDaily:
        Popups::Open<ClanCombatLootEventFinishedPopup>(true);
        break;
    case ClanEventType::None:
        break;
    }
}

void ClanEventPage::SetupTitle()
{
    const auto &minigame = *MinigameManager::Instance().CurrentMinigame;
    switch (minigame.EventType) {
    case ClanEventType::CombatBigExpDaily:
        return title.SetText(GetLocalizedValue("clan_event_combat_experience_title"));
    case ClanEventType::CombatBigLootDaily:
        return title.SetText(GetLocalizedValue("clan_event_combat_loot_title"));
    // Skilling events share one title with the skill's name inserted.
    default:
        title.SetText(GetLocalizedValue("minigame_title", SkillManager::GetLocalizedName(minigame.Skill)));
    }
}

/// Shows the remaining time of a skilling event, or the elapsed time of a combat event, which has no time
/// limit.
void ClanEventPage::ShowTime()
{
    const auto &minigame = *MinigameManager::Instance().CurrentMinigame;
    const auto now = GameTime::Now();
    if (minigame.IsCombatEvent()) {
        eventDuration.SetText(GetLocalizedTimerWithTwoValues(minigame.StartTime, now));
        // Without a limit there is no fraction to show, so the bar stays empty.
        return eventDuration.SetValue(0);
    }
    // Once the end is reached, the last text and bar value stay until OnEnd closes the view. This
    // also keeps negative times out of the text.
    if (now >= minigame.EndTime)
        return;
    // Both are durations in fractional seconds, so their quotient is a plain ratio: 90 seconds
    // left of 300 fill the bar to 0.3.
    const std::chrono::duration<double> left = minigame.EndTime - now,
                                        length = minigame.EndTime - minigame.StartTime;
    // The first three characters are cut off, so a text such as "00:04:30" becomes "04:30".
    eventDuration.SetText(
        GetLocalizedValue("minigame_event_duration", TimeText::HoursMinutesSeconds(left.count()).substr(3)));
    eventDuration.SetValue(left / length, FillSeconds);
}

// Runs on each progress event, which also enables the loot button as soon as the first receiver is
// known.
void ClanEventPage::ShowProgress()
{
    loot.SetInteractable(!ClanEventFight::Instance().LootReceivers().empty());
    const auto *self = MinigameManager::Instance().Find(PlayerData::Instance().Username);
    // A player who isn't among the participants gets 0. A result of 45 is shown as a percentage
    // with one decimal, and fills the bar to 0.45.
    const float rewardPercentage =
        self ? ClanEventRules::CalculateRewardPercentage(float(self->EventProgress)) : 0;
    extraReward.SetText(GetLocalizedValue("reward_potential", NumberFormat::Grouped(rewardPercentage, 1)));
    extraReward.SetValue(rewardPercentage / 100, FillSeconds);
}
