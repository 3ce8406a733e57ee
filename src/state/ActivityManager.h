#pragma once

#include <functional>
#include <optional>
#include <string>

#include "state/SceneSingleton.h"

/// What the player is doing: an activity, or waiting for one in a lobby or party.
enum class Activity {
    Task,
    Fight,
    GroupFight,
    ClanEvent,
    ClanBossFight,
    Raid,
    // Lobbies and parties come last, `MonsterLobby` first, because the code compares the positions.
    MonsterLobby,
    GroupLobby,
    EventParty,
    BossParty,
    RaidLobby,
};

/// Knows the player's current activity and starts new ones. The player has one activity at a time, but can
/// wait in a lobby while a task continues.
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
    /// The running activity, otherwise the lobby or party in which the player waits. `std::nullopt` if the
    /// player is idle.
    static std::optional<Activity> Current();
    /// The text key of the current activity's name, such as the monster's name. Empty if the player is idle.
    static std::string CurrentNameKey();
    /// Whether the player is idle but in a lobby or party with other players.
    static bool IsWaitingForOthers();

    // `Begin`, `Join` and `Apply` call `request`, which sends the request for the activity to the server. If
    // the activity is impossible now, they show the reason instead. If the current activity would end,
    // `request` is called later, when the player has confirmed. They return whether `request` was called
    // immediately.
    static bool Begin(Activity activity, const std::function<void()> &request);
    /// Joins an activity after an invitation, or together with the player's group.
    static bool Join(Activity activity, const std::function<void()> &request);
    /// Applies to join a group or party from a public list.
    static bool Apply(Activity activity, const std::function<void()> &request);
    /// If the activity is impossible now, shows the reason and returns true. Asks for no confirmation.
    static bool RejectIfPrevented(Activity activity);
    /// Returns the text key of the reason why the player cannot join the activity now. Empty if the player
    /// can join.
    static std::string_view GetReasonNotToJoin(Activity activity);

    /// Ends the client's current activity because the server has started another one. Call it before applying
    /// the new activity. With `keepsHiddenFight`, a fight on a hidden page continues until the player agrees
    /// to leave it.
    static void OnStartedByServer(Activity startedActivity, bool keepsHiddenFight = false);
};
