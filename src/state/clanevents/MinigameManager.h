#pragma once

#include <optional>

#include "engine/SingleRoutine.h"
#include "messages/ClanEventMessages.h"
#include "state/SceneSingleton.h"
#include "state/clanevents/Minigame.h"

struct JobTask;

/// The clan event (minigame) in which the player takes part, from its offer to its rewards. The server
/// decides the results. Between its messages, this class estimates the progress.
class MinigameManager : public SceneSingleton<MinigameManager>
{
public:
    /// Raised when an event is offered, starts or ends.
    static inline Event<> OnChanged;
    static inline Event<> OnOffered;
    static inline Event<> OnStart;
    /// Raised when the event has ended for the local player, while the list of participants is still
    /// available. Passes the server's message with the rewards, which are added right after this event. The
    /// message is `nullptr` if the player has left early.
    static inline Event<const Minigame &, const MinigameEndedMessage *> OnEnd;
    static inline Event<> OnParticipantsChanged;
    /// Raised when the enemy's health or a participant's points, power or loot have changed.
    static inline Event<> OnProgress;

    /// The minigame that was offered last or is running, possibly without the player.
    std::optional<Minigame> CurrentMinigame;
    std::optional<Minigame> ScheduledUpcomingMinigame;
    bool IsPageVisible = false;

    MinigameManager();

    bool IsActiveAndLocalPlayerIsParticipating() const;
    /// Whether an event is offered that the player can still join.
    bool IsOffered() const;

    /// The participants, in the order in which they joined.
    const std::vector<ClanEventParticipant> &Participants() const { return participants; }
    /// Returns `nullptr` if no participant has this name.
    ClanEventParticipant *Find(const std::string &username);
    /// Returns the first participant with this index, or `nullptr`. Indices are not always unique: after a
    /// participant has left, a new one can get an index that is already in use.
    ClanEventParticipant *FindByIndex(std::uint8_t index);

    /// Full minutes until `DateTime(ticks)`. 0 if that time has passed or is invalid.
    static int MinutesUntil(std::int64_t ticks);

    void Offer(Skill skill, DateTime startTime);
    void StartGame(Minigame event, const std::vector<NetworkMinigamePlayer> &players);
    void AddPlayer(const NetworkMinigamePlayer &player);
    void RemovePlayer(const std::string &username);
    void UpdatePlayerPower(const std::string &username, int newPower);
    /// Recalculates the player's own attack power from the current level and boosts. Does nothing in a combat
    /// event.
    void UpdateOwnAttackPower();
    /// Ends the event for the player, and adds the rewards from `message`. `message` is `nullptr` if the
    /// event continues on the server. With `resumesPreviousTask`, the player then continues the task from
    /// before the event. Does nothing if the player does not take part.
    void EndMinigame(const MinigameEndedMessage *message = nullptr, bool resumesPreviousTask = true);
    /// Leaves the event and notifies the server. The event continues for the other participants.
    void Leave();
    /// Handles the end of an event on the server. The player may have left the event before.
    void OnEnded(const MinigameEndedMessage &message);
    /// Returns true if the client has to ignore `next`, which repeats an event that the player has just left.
    /// The server starts it for the player only because it has not processed the request to leave yet.
    bool TrySkipNextEvent(const StartClanEventMessage &next);
    /// Asks for confirmation, and then requests that no other event starts automatically after this one.
    void RequestEndOfAutoRun() const;

private:
    struct LeftEvent {
        Minigame Event;
        /// Whether the player has received rewards for the event after leaving it. This happens if the event
        /// ends before the server has processed the player's request to leave.
        bool WereRewardsAdded = false;
    };

    /// Adds a participant, or replaces the participant with the same username.
    void AddParticipant(const NetworkMinigamePlayer &player);
    void SubscribeToApplicationState();
    /// Called when the player leaves the game's window or returns to it. `returnReason` is the reason for the
    /// return, for the log.
    void OnAwayChanged(bool isAway, const char *returnReason);
    static Routine<> NotifyWhenOfferEnds(DateTime startTime);
    void OnStateReceived(const ResponseMinigameStateMessage &message);
    Routine<> CalculateProgress();
    static void AddRewards(const Minigame &event, const MinigameEndedMessage &message);
    void ResumeTask();

    std::vector<ClanEventParticipant> participants;
    double lastAttackTime = 0; ///< In seconds of the frame clock. All participants attack at the same time.
    SingleRoutine progressRoutine;
    SingleRoutine offerRoutine;
    std::optional<std::pair<TaskType, int>> taskBeforeEvent;
    std::optional<LeftEvent> leftEvent;
    std::optional<DateTime> awayStart;
};
