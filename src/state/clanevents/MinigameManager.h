#pragma once

#include <optional>

#include "engine/RoutineSlot.h"
#include "messages/ClanEventMessages.h"
#include "state/SceneSingleton.h"
#include "state/clanevents/Minigame.h"

struct JobTask;

/// The clan's event in which the player takes part, from its start to its reward. The server strikes and
/// decides; between its reports this counts on by itself, also while nobody looks.
class MinigameManager : public SceneSingleton<MinigameManager>
{
public:
    /// An event was offered, has begun, or is over.
    static inline Event<> OnChanged;
    static inline Event<> OnOffered;
    static inline Event<> OnStart;
    /// The player is out of the event, whose participants are still here. With a message the server has ended
    /// it, and what it brings is booked right after; without one he has left.
    static inline Event<const Minigame &, const MinigameEndedMessage *> OnEnd;
    static inline Event<> OnParticipantsChanged;
    /// Somebody's points, power or loot are others, or the enemy's health.
    static inline Event<> OnProgress;

    /// Also one that was only offered, and an offer whose time has passed.
    std::optional<Minigame> CurrentMinigame;
    std::optional<Minigame> ScheduledUpcomingMinigame;
    /// The player has the event in front of him, and sees what he learns. Whoever shows it says so.
    bool IsInView = false;

    MinigameManager();

    bool IsActiveAndLocalPlayerIsParticipating() const;
    /// The player can still accept it.
    bool IsOffered() const;

    /// In the order in which they came.
    const std::vector<ClanEventParticipant> &Participants() const { return participants; }
    // Null for somebody else
    ClanEventParticipant *Find(const std::string &username);
    /// The first one who has the index. After somebody has left it may belong to two.
    ClanEventParticipant *FindByIndex(std::uint8_t index);

    /// Whole minutes; 0 when it is no date, or has passed.
    static int MinutesUntil(std::int64_t ticks);

    void Offer(Skill skill, DateTime startTime);
    void StartGame(Minigame minigame, const std::vector<NetworkMinigamePlayer> &players);
    void AddPlayer(const NetworkMinigamePlayer &player);
    void RemovePlayer(const std::string &username);
    void UpdatePlayerPower(const std::string &username, int newPower);
    /// In an event of a skill the player's own level and boosts count as they are here.
    void MirrorOwnPower();
    /// Does nothing unless he takes part. Null when the server has not ended it.
    void EndMinigame(const MinigameEndedMessage *message = nullptr, bool resumesTask = true);
    /// He goes while the others stay.
    void Leave();
    /// The server's word that an event is over, which may come after he has left it.
    void OnEnded(const MinigameEndedMessage &message);
    /// With auto-run the next event follows at once. If he had left by then, the server takes him out of it,
    /// and his client must not begin it. False when he takes part.
    bool TrySkip(const StartClanEventMessage &next);
    void RequestEndOfAutoRun() const;

private:
    struct Left {
        Minigame Event;
        bool IsPaid = false; ///< for the one that ended before the server knew
    };

    /// In place of whoever had the name.
    void AddParticipant(const NetworkMinigamePlayer &player);
    void FollowApplication();
    /// `end` is what brings him back.
    void OnAway(bool away, const char *end);
    static Routine<> NotifyOfItsEnd(DateTime startTime);
    void OnStateReceived(const ResponseMinigameStateMessage &message);
    Routine<> RunAttacks();
    static void Collect(const Minigame &minigame, const MinigameEndedMessage &message);
    void ResumeTask();

    std::vector<ClanEventParticipant> participants;
    double attackedAt = 0; ///< by all, in an event of a skill
    RoutineSlot attacks;
    RoutineSlot offer;
    std::optional<std::pair<TaskType, int>> taskOnEntry;
    std::optional<Left> left;
    std::optional<DateTime> awaySince;
};
