/*
 * Connects the server's messages about clan events to `ClanEventParty`, `MinigameManager` and the
 * popups. `RegisterClanEventHandlers` installs all handlers. Usually a join message fills the
 * party, a start message clears it and starts the game with an estimated start time, further
 * messages add and remove participants, and the end message stores the next scheduled event before
 * it closes the current one. Messages registered with `AddEvent` get no handler function here.
 */
#include "state/RegisterMessageHandlers.h"

#include <algorithm>

#include "data/clanevents/ClanEventRules.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "engine/ServerClock.h"
#include "session/MessageHandlers.h"
#include "session/NetworkClient.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"
#include "state/ActivityManager.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/clanevents/MinigameManager.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/Popups.h"

using MessageHandlers::Add;
using MessageHandlers::AddEvent;

namespace
{
// The messages handled here give at most a start time, so every end time in this code is the start
// plus this setting.
std::chrono::minutes GetEventDuration()
{
    return std::chrono::minutes(SettingsDatabase::SharedSettings().MinigameDurationMinutes);
}

/// Returns the next event, or `std::nullopt` if the server has sent no valid start time.
std::optional<Minigame> MakeUpcomingEvent(Skill skill, std::int64_t ticks)
{
    // Subtracts the duration from the maximum instead of adding it to `ticks`, so the check itself
    // cannot overflow. Any value that passes leaves room for the end time below.
    if (ticks <= 0 || ticks > DateTime::MaxTicks - TimeSpan(GetEventDuration()).count())
        return std::nullopt;
    return Minigame{
        .Skill = skill, .StartTime = DateTime(ticks), .EndTime = DateTime(ticks) + GetEventDuration()};
}

/// Adds the rewards that did not fit into the inventory at the end of the last event.
void AddUnclaimedRewards(const CollectAllMinigameRewardItemsMessage &message)
{
    std::string lines;
    for (const auto &[itemId, amount] : message.ClaimedItems) {
        // Items that are not known as rewards are neither added to the inventory nor listed in the
        // popup.
        const auto *item = ClanEventRules::FindReward(itemId);
        if (!item)
            continue;
        PlayerData::Instance().Inventory.AddItem(*item, amount, true);
        lines += "<br>" + Markup::Localized(item->Name) + " - " + std::to_string(amount);
    }
    Popups::ShowSuccess("unclaimed_event_items_were_claimed", {Markup::TrustedText(lines)});
}

void JoinParty(const JoinClanEventMessage &message)
{
    // Listeners run before `Enter` below, so they cannot expect the party to contain the new
    // member yet.
    NetworkEvents::OnJoinedClanEventMessageReceived(message);
    // The page changes only when the local player joins. When another member joins, only the party
    // is updated.
    if (PlayerData::IsOwnName(message.Username)) {
        // `OnStartedByServer` also closes the player's lobby. An open lobby would prevent the change of page.
        ActivityManager::OnStartedByServer(Activity::EventParty);
        NavigationManager::Instance().SelectTab(Content::Guild);
    }
    ClanEventParty::Instance().Enter(message.EventType, message.ExistingParticipants);
}

/// Estimates how long a skilling event has been running, because the message contains no start time.
/// Participants attack at a fixed interval, and each attack adds their attack power to their progress.
/// Returns 0 for a new event and for combat events.
TimeSpan TimeSinceStart(const StartClanEventMessage &message)
{
    double attacks = 0;
    // Takes the highest count, because players who joined late have made fewer attacks. Progress
    // of 120 with a power of 40 means 3 attacks; at an interval of 3000 ms, that is 9 seconds. The
    // check for a positive power avoids a division by zero, and a missing list counts as empty.
    for (const auto &player : message.ParticipatingPlayers.value_or(std::vector<NetworkMinigamePlayer>()))
        if (player.AttackPower > 0 && !ClanEventRules::IsCombatEvent(message.EventType))
            attacks = std::max(attacks, double(player.CurrentProgress) / player.AttackPower);
    const auto &settings = SettingsDatabase::SharedSettings();
    const std::chrono::duration<double, std::milli> timeSinceStart(attacks *
                                                                   settings.MinigameSkillAttackInterval);
    // The limit is applied while the value is still a `double`. The conversion to `TimeSpan`
    // therefore never receives more than the length of an event.
    return std::chrono::duration_cast<TimeSpan>(
        std::min<decltype(timeSinceStart)>(timeSinceStart, GetEventDuration()));
}

void StartEvent(const StartClanEventMessage &message)
{
    // Checked first, because a skipped start must neither clear the party nor start a game.
    if (MinigameManager::Instance().TrySkipNextEvent(message))
        return Log::Info("The clan's next event begins without the player, who has left");
    // The delay is the lower bound. An estimate of 9 seconds with a delay of 0.1 seconds stays at
    // 9, while a combat event, whose estimate is 0, is dated back by 0.1 seconds.
    const auto timeSinceStart = std::max(TimeSinceStart(message), ServerClock::Delay());
    const auto startTime = GameTime::Now() - timeSinceStart;
    ClanEventParty::Instance().Clear();
    MinigameManager::Instance().StartGame(
        {.Skill = message.Skill,
         .EventType = message.EventType,
         .StartTime = startTime,
         .EndTime = startTime + GetEventDuration(),
         .AutoRun = message.AutoRun},
        message.ParticipatingPlayers.value_or(std::vector<NetworkMinigamePlayer>()));
    // The player asked to leave before the start message arrived, so the event is left as soon as
    // it has started. This also skips the state request and the toast below.
    if (Requests::CountUnanswered<LeaveClanEventMessage>())
        return MinigameManager::Instance().Leave();
    // Requests the exact progress, because the event is already running and `timeSinceStart` is only an
    // estimate.
    if (timeSinceStart > TimeSpan())
        NetworkClient::SendData(RequestMinigameStateMessage());
    if (message.AutoRun)
        Popups::ShowLocalizedToast("clan", "clan_upgrade_easy_events_is_on", {}, {.delaySeconds = 0.5});
}

void AddPartyHandlers()
{
    // The player may answer the invitation long after this handler has returned, so `bind_front`
    // stores a copy of the event type.
    Add<InviteClanToEventMessage>([](const auto &message) {
        ClanEventParty::ShowInvitation("clan_member_invited_you_to_an_event", message.Username,
                                       std::bind_front(ClanEventParty::AcceptInvitation, message.EventType));
    });
    Add<JoinClanEventMessage>(JoinParty);
    Add<StartClanEventMessage>(StartEvent);
    Add<LeaveClanEventMessage>(
        [](const auto &message) { ClanEventParty::Instance().Remove(message.Username.value_or(""), true); });
}

void AddParticipantHandlers()
{
    Add<PlayerJoinedMinigameMessage>(
        [](const auto &message) { MinigameManager::Instance().AddPlayer(message.Player); });
    // Adds each player in the same way as a single `PlayerJoinedMinigameMessage` does.
    Add<PlayerMinigameStartMessage>([](const auto &message) {
        for (const auto &player : message.Players)
            MinigameManager::Instance().AddPlayer(player);
    });
    Add<PlayerLeftMinigameMessage>(
        [](const auto &message) { MinigameManager::Instance().RemovePlayer(message.Username); });
    Add<UpdateMinigamePlayerPowerMessage>([](const auto &message) {
        MinigameManager::Instance().UpdatePlayerPower(message.Username, message.NewPower);
    });
}
} // namespace

void RegisterClanEventHandlers()
{
    AddPartyHandlers();
    AddParticipantHandlers();
    // These four are passed on as events. `ClanEventFight` subscribes to the first two and
    // `ClanEventParty` to the last.
    AddEvent(NetworkEvents::OnPlayerDealtDamageClanCombatExperienceEvent);
    AddEvent(NetworkEvents::OnPlayerDealtDamageClanCombatLootEvent);
    AddEvent(NetworkEvents::OnMinigameStateReceived);
    AddEvent(NetworkEvents::OnReceiveEventLobbyStates);
    Add<OfferMinigameEventMessage>(
        [](const auto &message) { MinigameManager::Instance().Offer(message.Skill, message.StartTime); });
    Add<FailedToJoinMinigameMessage>([](const auto &message) {
        Popups::ShowError("joined_minigame_too_late",
                          {MinigameManager::MinutesUntil(message.NextEventStartTimeTicks)});
    });
    Add<MinigameStartInfoMessage>([](const auto &message) {
        // An invalid start time gives `std::nullopt`, which also removes an event that was
        // scheduled earlier.
        MinigameManager::Instance().ScheduledUpcomingMinigame =
            MakeUpcomingEvent(message.NextMinigameType, message.NextMinigameStartTimeTicks);
    });
    Add<MinigameEndedMessage>([](const auto &message) {
        auto &events = MinigameManager::Instance();
        // Set before `OnEnded`, so that code reacting to the end already finds the next event.
        events.ScheduledUpcomingMinigame =
            MakeUpcomingEvent(message.NextMinigameType, message.NextMinigameStartTimeTicks);
        events.OnEnded(message);
    });
    Add<CollectAllMinigameRewardItemsMessage>(AddUnclaimedRewards);
    Add<EndClanEventAutoRunConfirmationMessage>([](const auto &message) {
        Popups::ShowLocalizedToast("clan", "clan_event_auto_run_set_to_end", {message.PlayerName},
                                   {.customAnimationTime = 10});
        NetworkEvents::OnClanEventAutoRunEndConfirmationReceived(message);
    });
}
