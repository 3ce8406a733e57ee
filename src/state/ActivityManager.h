#pragma once

#include <functional>
#include <optional>
#include <string>

#include "state/SceneSingleton.h"

/// What can take up the player's time, and the lobbies and parties in which he waits for it.
enum class Activity {
    Task,
    Fight,
    GroupFight,
    ClanEvent,
    BossFight, ///< against a boss of his clan
    Raid,
    // He waits
    MonsterLobby,
    GroupLobby,
    EventParty,
    BossParty,
    RaidLobby,
};

/// The one place that knows what the player is doing, and what he may begin beside it. He does one thing at a
/// time, but a lobby may stand beside a task.
///
/// A new activity has its lines here: how it is told that he is in it, what keeps him from it, and in which
/// order it ends what was before.
class ActivityManager : public SceneSingleton<ActivityManager>
{
public:
    /// He has begun something, ended it, or waits for something else.
    static inline Event<> OnChanged;

    ActivityManager();

    static bool IsIn(Activity activity);
    /// What runs, or else for what he waits. Nothing while he rests.
    static std::optional<Activity> Current();
    /// The text key of what that is about, such as the monster's name.
    static std::string Name();
    /// Nothing runs, but he has come together with others.
    static bool IsWaitingForOthers();

    // He wants to do something. What he is in may keep him from it, and he is told so; or he is asked first.
    // `request` asks the server. False when that has not happened yet.
    static bool Begin(Activity wanted, const std::function<void()> &request);
    /// Somebody has invited him, or the others are about to begin.
    static bool Join(Activity wanted, const std::function<void()> &request);
    /// For a place that he has found by himself.
    static bool Apply(Activity wanted, const std::function<void()> &request);
    /// For whoever has more to ask before he can begin: only what keeps him from it, and no question.
    static bool Prevents(Activity wanted);
    /// For an offer that stands for a while: the text key of what keeps him from joining now, or nothing.
    static std::string_view GetReasonNotToJoin(Activity wanted);

    /// For whoever brings the server's word that something has begun, before he takes it up: ends here what
    /// it has ended there. A fight out of his sight goes on beside what `mayWait`, until he agrees to leave.
    static void OnStartedByServer(Activity by, bool mayWait = false);
};
