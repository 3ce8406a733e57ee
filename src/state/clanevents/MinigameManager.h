#pragma once

#include <optional>

#include "engine/RoutineSlot.h"
#include "messages/ClanEventMessages.h"
#include "state/SceneSingleton.h"
#include "state/clanevents/Minigame.h"

struct JobTask;

/// The clan event in which the player takes part, from start to rewards. The server decides the results.
/// Between its updates, this class calculates the progress itself, even if the event's page is not open.
class MinigameManager : public SceneSingleton<MinigameManager>
{
public:
    /// Raised when an event was offered, has begun or has ended.
    static inline Event<> OnChanged;
    static inline Event<> OnOffered;
    static inline Event<> OnStart;
    /// Raised when the event has ended for the player. The participants are still available. The message is
    /// `nullptr` if the player has left; otherwise its rewards are applied right after this event.
    static inline Event<const Minigame &, const MinigameEndedMessage *> OnEnd;
    static inline Event<> OnParticipantsChanged;
    /// Raised when the points, power or loot of a participant or the enemy's health have changed.
    static inline Event<> OnProgress;

    /// The running or offered event. An offer stays here after it has expired.
    std::optional<Minigame> CurrentMinigame;
    std::optional<Minigame> ScheduledUpcomingMinigame;
    /// Whether the event's page is visible, so that gained experience is animated. Set by that page.
    bool IsInView = false;

    MinigameManager();

    bool IsActiveAndLocalPlayerIsParticipating() const;
    /// Whether the player can still accept the offered event.
    bool IsOffered() const;

    /// In the order in which they joined.
    const std::vector<ClanEventParticipant> &Participants() const { return participants; }
    // The next two functions return `nullptr` if there is no such participant.
    ClanEventParticipant *Find(const std::string &username);
    /// Returns the first participant with this index. After a participant has left, two others can have the
    /// same index.
    ClanEventParticipant *FindByIndex(std::uint8_t index);

    /// Full minutes from now until `ticks`. 0 if that time has passed or is invalid.
    static int MinutesUntil(std::int64_t ticks);

    void Offer(Skill skill, DateTime startTime);
    void StartGame(Minigame minigame, const std::vector<NetworkMinigamePlayer> &players);
    void AddPlayer(const NetworkMinigamePlayer &player);
    void RemovePlayer(const std::string &username);
    void UpdatePlayerPower(const std::string &username, int newPower);
    /// Updates the player's own attack power from the current level and boosts. Only for skilling events.
    void MirrorOwnPower();
    /// Ends the event for the player. Does nothing if the player does not take part. `message` is `nullptr`
    /// if the event has not ended on the server.
    void EndMinigame(const MinigameEndedMessage *message = nullptr, bool resumesTask = true);
    /// Leaves the event, which continues for the other participants.
    void Leave();
    /// Called when the server reports the end of an event. The player may have left it before.
    void OnEnded(const MinigameEndedMessage &message);
    /// With auto-run, the next event starts immediately after the last one. If the player had left the last
    /// one, the server also removes the player from the next one, so the client must not start it. Returns
    /// true in that case.
    bool TrySkip(const StartClanEventMessage &next);
    void RequestEndOfAutoRun() const;

private:
    struct EventLeft {
        Minigame Event;
        /// The event ended before the server processed that the player left, and the rewards were applied.
        bool HasRewards = false;
    };

    /// Adds a participant, or replaces the one with the same username.
    void AddParticipant(const NetworkMinigamePlayer &player);
    void SubscribeToApplicationState();
    /// `end` describes how the player came back, for the log.
    void OnActiveChanged(bool isAway, const char *end);
    static Routine<> NotifyWhenOfferEnds(DateTime startTime);
    void OnStateReceived(const ResponseMinigameStateMessage &message);
    Routine<> CalculateProgress();
    static void AddRewards(const Minigame &minigame, const MinigameEndedMessage &message);
    void ResumeTask();

    std::vector<ClanEventParticipant> participants;
    /// The last attack in a skilling event. All participants attack at the same time.
    double lastAttackTime = 0;
    RoutineSlot attacks;
    RoutineSlot offer;
    std::optional<std::pair<TaskType, int>> taskBeforeEvent;
    std::optional<EventLeft> eventLeft;
    std::optional<DateTime> awayStart;
};
