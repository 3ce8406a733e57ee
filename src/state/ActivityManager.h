#pragma once

#include <functional>
#include <optional>
#include <string>

#include "state/SceneSingleton.h"

/// Activities of the player, and the lobbies and parties in which the player waits for one.
enum class Activity {
    Task,
    Fight,
    GroupFight,
    ClanEvent,
    BossFight, ///< A fight against a clan boss.
    Raid,
    // Waiting for an activity
    MonsterLobby,
    GroupLobby,
    EventParty,
    BossParty,
    RaidLobby,
};

/// Knows the player's current activity and which other activities can be started. The player has one activity
/// at a time, but can wait in a lobby while a task continues.
///
/// To add an activity, add it to the tables in the source file: how to detect it, what prevents it, and which
/// activities it ends.
class ActivityManager : public SceneSingleton<ActivityManager>
{
public:
    /// Raised when an activity or a lobby begins or ends.
    static inline Event<> OnChanged;

    ActivityManager();

    static bool IsIn(Activity activity);
    /// The running activity, otherwise the lobby or party in which the player waits. `std::nullopt` if idle.
    static std::optional<Activity> Current();
    /// The text key for the current activity's subject, such as the monster's name. Empty if idle.
    static std::string Name();
    /// Whether the player is idle but in a lobby or party with other players.
    static bool IsWaitingForOthers();

    // Functions to start an activity. If the current activity prevents it, the player sees why. If the
    // current activity would end, the player has to confirm first. `request` sends the request to the server;
    // the functions return false if it was not called yet.
    static bool Begin(Activity wanted, const std::function<void()> &request);
    /// Starts an activity to which the player was invited, or which the player's group is about to start.
    static bool Join(Activity wanted, const std::function<void()> &request);
    /// Starts an activity that the player has found in a public list.
    static bool Apply(Activity wanted, const std::function<void()> &request);
    /// Whether something prevents the activity; if so, shows why. Never asks for confirmation. For callers
    /// that have to check more before they call `Begin`.
    static bool Prevents(Activity wanted);
    /// The text key of the reason why the player cannot join the activity now, or an empty text.
    static std::string_view GetReasonNotToJoin(Activity wanted);

    /// Ends the client's current activity because the server has started another one. Call it before applying
    /// the new activity. With `mayWait`, a fight that is not visible continues until the player agrees to
    /// leave it.
    static void OnStartedByServer(Activity startedActivity, bool mayWait = false);
};
