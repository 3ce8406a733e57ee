#include "state/clanevents/MinigameManager.h"

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/clanevents/ClanEventRules.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/JobTask.h"
#include "engine/AnalyticsManager.h"
#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/FrameDriver.h"
#include "engine/GameTime.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"
#include "state/account/Achievements.h"
#include "state/clan/GuildManager.h"
#include "state/clanevents/ClanEventFight.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr std::chrono::minutes CombatOfferTime(60);

const std::string &OwnName()
{
    return PlayerData::Instance().Username;
}

double AttackInterval()
{
    return SettingsDatabase::SharedSettings().MinigameSkillAttackInterval / 1000.0;
}

auto *FindBy(auto member, const auto &value, auto &participants)
{
    const auto found = std::ranges::find(participants, value, member);
    return found == participants.end() ? nullptr : &*found;
}
} // namespace

MinigameManager::MinigameManager()
{
    Subscribe(NetworkEvents::OnMinigameStateReceived,
              std::bind_front(&MinigameManager::OnStateReceived, this));
    Subscribe(NetworkEvents::OnClanEventAutoRunEndConfirmationReceived, [this] {
        if (!CurrentMinigame)
            return;
        CurrentMinigame->AutoRun = false;
        OnChanged();
    });
    // Renames the local player's entry. Guests can change their name when they register during the event.
    Subscribe(PlayerData::OnUsernameChanged, [this](const std::string &previousUsername) {
        if (auto *self = Find(previousUsername))
            self->Username = OwnName();
        OnParticipantsChanged();
    });
    SubscribeToApplicationState();
}

bool MinigameManager::IsActiveAndLocalPlayerIsParticipating() const
{
    return CurrentMinigame && FindBy(&ClanEventParticipant::Username, OwnName(), participants);
}

ClanEventParticipant *MinigameManager::Find(const std::string &username)
{
    return FindBy(&ClanEventParticipant::Username, username, participants);
}

ClanEventParticipant *MinigameManager::FindByIndex(std::uint8_t index)
{
    return FindBy(&ClanEventParticipant::Index, index, participants);
}

/// Checks the start time, because an offered event stays in `CurrentMinigame` after it has started without
/// the player.
bool MinigameManager::IsOffered() const
{
    return CurrentMinigame && !IsActiveAndLocalPlayerIsParticipating() &&
           GameTime::Now() < CurrentMinigame->StartTime;
}

int MinigameManager::MinutesUntil(std::int64_t ticks)
{
    const auto span =
        TimeSpan(std::clamp<std::int64_t>(ticks, 0, DateTime::MaxTicks) - GameTime::Now().Ticks());
    return int(std::max<std::int64_t>(0, std::chrono::duration_cast<std::chrono::minutes>(span).count()));
}

void MinigameManager::Offer(Skill skill, DateTime startTime)
{
    if (IsActiveAndLocalPlayerIsParticipating())
        return Log::Info("There is an offer of another event while one is running");
    Minigame offered{.Skill = skill, .StartTime = startTime};
    offered.EndTime =
        startTime + (offered.IsCombatEvent()
                         ? CombatOfferTime
                         : std::chrono::minutes(SettingsDatabase::SharedSettings().MinigameDurationMinutes));
    CurrentMinigame = offered;
    ScheduledUpcomingMinigame.reset();
    OnChanged();
    OnOffered();
    offerRoutine.Start(NotifyWhenOfferEnds(startTime));
}

Routine<> MinigameManager::NotifyWhenOfferEnds(DateTime startTime)
{
    co_await Clock::Seconds(std::chrono::duration<double>(startTime - GameTime::Now()).count());
    OnChanged();
}

void MinigameManager::StartGame(Minigame event, const std::vector<NetworkMinigamePlayer> &players)
{
    participants.clear();
    leftEvent.reset();
    CurrentMinigame = event;
    for (const auto &player : players)
        AddParticipant(player);
    Achievements::Unlock(AchievementType::JoinMinigame);
    // Stores the running task, so that it can be resumed after the event.
    taskBeforeEvent.reset();
    if (const auto &task = TaskManager::Instance().ActiveTask)
        taskBeforeEvent = {task->TaskType, task->Task->TaskId};
    ActivityManager::OnStartedByServer(Activity::ClanEvent);
    UpdateOwnAttackPower();
    lastAttackTime = Clock::Now();
    progressRoutine.Stop();
    if (!event.IsCombatEvent())
        progressRoutine.Start(CalculateProgress());
    OnChanged();
    OnStart();
    OnParticipantsChanged();
}

void MinigameManager::AddPlayer(const NetworkMinigamePlayer &player)
{
    if (!CurrentMinigame || CurrentMinigame->EventType == ClanEventType::None) // The event has not begun yet.
        return;
    if (PlayerData::IsOwnName(player.Username) && !Find(OwnName()))
        ActivityManager::OnStartedByServer(Activity::ClanEvent);
    AddParticipant(player);
    ClanEventFight::Instance().ResetEnemy();
    UpdateOwnAttackPower();
    OnChanged();
    OnParticipantsChanged();
}

void MinigameManager::AddParticipant(const NetworkMinigamePlayer &player)
{
    const ClanEventParticipant added{.Username = player.Username,
                                     .Index = std::uint8_t(participants.size()),
                                     .SkillLevel = player.SkillLevel,
                                     .AttackPower = player.AttackPower,
                                     .EventProgress = player.CurrentProgress,
                                     .LastAttackTime = Clock::Now()};
    if (auto *old = Find(player.Username))
        *old = added;
    else
        participants.push_back(added);
}

void MinigameManager::RemovePlayer(const std::string &username)
{
    if (PlayerData::IsOwnName(username))
        return EndMinigame();
    std::erase_if(participants, [&](const auto &participant) { return participant.Username == username; });
    OnParticipantsChanged();
}

void MinigameManager::UpdatePlayerPower(const std::string &username, int newPower)
{
    if (auto *participant = Find(username)) {
        participant->AttackPower = newPower;
        OnProgress();
    }
}

void MinigameManager::EndMinigame(const MinigameEndedMessage *message, bool resumesPreviousTask)
{
    if (!IsActiveAndLocalPlayerIsParticipating())
        return Log::Info("MinigameManager: Local player is not participating in minigame");
    const auto ended = *CurrentMinigame;
    AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::player_finished_minigame, EnumName(ended.Skill));
    progressRoutine.Stop();
    OnEnd(ended, message);
    if (message)
        AddRewards(ended, *message);
    participants.clear();
    CurrentMinigame.reset();
    awayStart.reset();
    OnChanged();
    if (resumesPreviousTask)
        ResumeTask();
}

void MinigameManager::Leave()
{
    if (!IsActiveAndLocalPlayerIsParticipating())
        return;
    leftEvent = {.Event = *CurrentMinigame};
    EndMinigame();
    NetworkClient::SendData(LeaveMinigameMessage());
}

void MinigameManager::OnEnded(const MinigameEndedMessage &message)
{
    if (IsActiveAndLocalPlayerIsParticipating())
        return EndMinigame(&message);
    // The event ended before the server had processed the player's request to leave it.
    if (leftEvent && !std::exchange(leftEvent->WereRewardsAdded, true))
        AddRewards(leftEvent->Event, message);
}

bool MinigameManager::TrySkipNextEvent(const StartClanEventMessage &next)
{
    const bool hasLeft = leftEvent && leftEvent->WereRewardsAdded && leftEvent->Event.AutoRun &&
                         next.AutoRun && next.EventType == leftEvent->Event.EventType &&
                         ClanEventParty::Instance().EventType() != next.EventType;
    if (hasLeft)
        leftEvent.reset();
    return hasLeft;
}

/// Adds the rewards of a skilling event. Combat events give their rewards during the fight.
void MinigameManager::AddRewards(const Minigame &event, const MinigameEndedMessage &message)
{
    if (event.EventType != ClanEventType::Gathering && event.EventType != ClanEventType::Crafting)
        return;
    auto &player = PlayerData::Instance();
    player.Skills.AddExperience(event.Skill, float(message.GainedExperience), true);
    for (const auto &[itemId, amount] : message.ItemRewards.value_or(OrderedMap<int, int>()))
        if (const auto *item = ClanEventRules::FindReward(itemId))
            player.Inventory.AddItem(*item, amount, true);
    GuildManager::Instance().EarnCredits(
        SettingsDatabase::SharedSettings().ClanCreditsPerMinigameParticipant);
}

void MinigameManager::ResumeTask()
{
    if (const auto task = std::exchange(taskBeforeEvent, std::nullopt))
        TaskManager::Instance().StartTask(task->first, task->second);
}

void MinigameManager::RequestEndOfAutoRun() const
{
    Popups::Ask("end_auto_run_confirmation",
                [] { NetworkClient::SendData(RequestEndClanEventAutoRunMessage()); },
                {.actionKey = "end_auto_run"});
}

/// Requests the current state when the player returns to the game. While the game was in the background, the
/// client calculated no progress.
void MinigameManager::SubscribeToApplicationState()
{
    Subscribe(Application::OnApplicationPause, [this](bool paused) { OnAwayChanged(paused, "unpaused"); });
    Subscribe(Application::OnApplicationFocus, [this](bool focused) { OnAwayChanged(!focused, "focused"); });
    Subscribe(FrameDriver::OnResumedFromSleep, [this] {
        if (IsActiveAndLocalPlayerIsParticipating())
            NetworkClient::SendData(RequestMinigameStateMessage());
    });
}

void MinigameManager::OnAwayChanged(bool isAway, const char *returnReason)
{
    if (!CurrentMinigame)
        return;
    if (isAway) {
        awayStart = GameTime::Now();
        return;
    }
    const auto leftAt = std::exchange(awayStart, std::nullopt);
    if (!leftAt)
        return;
    Log::Info(std::string("Application ") + returnReason + " after " +
              NumberFormat::Invariant(std::chrono::duration<double>(GameTime::Now() - *leftAt).count()) +
              " seconds");
    NetworkClient::SendData(RequestMinigameStateMessage());
}

void MinigameManager::OnStateReceived(const ResponseMinigameStateMessage &message)
{
    const bool isSkillingEvent = CurrentMinigame && !CurrentMinigame->IsCombatEvent();
    if (isSkillingEvent)
        lastAttackTime = Clock::Now() - message.MsSinceLocalPlayerPreviousAttack / 1000;
    for (const auto &state : message.PlayerStates)
        if (auto *participant = Find(state.Username)) {
            participant->SkillLevel = state.SkillLevel;
            participant->AttackPower = state.AttackPower;
            participant->EventProgress = state.CurrentProgress;
            if (isSkillingEvent)
                participant->LastAttackTime = lastAttackTime;
        }
    if (isSkillingEvent) {
        progressRoutine.Start(CalculateProgress());
        UpdateOwnAttackPower();
    }
    OnProgress();
}

void MinigameManager::UpdateOwnAttackPower()
{
    auto *self = Find(OwnName());
    if (self && !CurrentMinigame->IsCombatEvent())
        self->AttackPower = ClanEventRules::CalculateTotalPower(CurrentMinigame->Skill);
}

Routine<> MinigameManager::CalculateProgress()
{
    while (AttackInterval() > 0) {
        co_await Clock::Seconds(std::max(0.0, lastAttackTime + AttackInterval() - Clock::Now()));
        if (GameTime::Now() >= CurrentMinigame->EndTime)
            co_return;
        lastAttackTime = Clock::Now();
        for (auto &participant : participants) {
            participant.EventProgress =
                NumericExtensions::ToInt(double(participant.EventProgress) + participant.AttackPower);
            participant.LastAttackTime = lastAttackTime;
        }
        OnProgress();
    }
}
