#pragma once

#include "screens/clan/GuildPage.h"
#include "screens/clanevents/bosses/ClanBossFightPage.h"
#include "screens/clanevents/events/ClanEventPage.h"
#include "screens/raids/lobby/RaidsContentPage.h"
#include "screens/raids/run/RaidScreen.h"
#include "state/ActivityManager.h"
#include "tests/stories/combat/FightStory.h"
#include "ui/popups/SoftPopupManager.h"

/// Plays every activity of the game with the player Ann and some bots, through the buttons that a player
/// would click. Clicks on hidden buttons do nothing.
class ActivityStory : public FightStory
{
protected:
    void SetUp() override;

    // Ann's activities. Each function accepts all confirmation dialogs and appends their texts to
    // `dialogTexts`.
    void Begin(Activity activity);
    /// Accepts a bot's invitation and waits until the activity has begun.
    void JoinBots(Activity activity);
    /// Leaves all activities except the skilling task.
    void LeaveAllExceptTask();

    /// Makes the bots leave their activities. A clan can run some of these only once at a time.
    void StopBots();

    /// Returns the names of Ann's current activities, such as "Task RaidLobby".
    static std::string CurrentActivities();
    /// Returns the amount of loot in the inventory and in the fight's loot bag. No change of activity may
    /// reduce it.
    static std::int64_t CountLoot();

    /// Opens every page and tab, and everything behind the buttons of the header and the menu. Calls `check`
    /// with the name of each.
    void VisitEveryScreen(const std::function<void(const std::string &screenName)> &check);
    /// Expects that the markup in `NameWithMarkup` is shown as plain text everywhere.
    void ExpectMarkupAsPlainText();

    static bool HasWebRequests();
    static bool IsPlaying();
    /// Waits until the server has received all messages. Also waits for the responses, unless the test
    /// simulates a network delay. Returns false if the connection was lost.
    static bool FlushMessages();
    /// Advances the clock in long steps, because each step renders a frame.
    static void PassSeconds(double seconds);

    void AcceptDialogs();
    /// Opens a page. Returns false if the current screen does not allow that.
    bool GoTo(Content content);
    void Press(Widget &button);
    void Command(const std::string &line);
    GameFrame &Frame() { return GetViewModel<GameFrame>(); }

    std::vector<std::string> dialogTexts;
    /// A player name with markup in it, which must never be interpreted.
    const std::string NameWithMarkup =
        "<b>Mallory</b><img src=\"" + server->WebApi.Url() + "/spy.png\"><size=90>";

private:
    void OpenPopups(const std::function<void(const std::string &screenName)> &check);
    /// Closes the page of a clan event or clan boss fight, which fills the window.
    void LeaveFullWindow();
    [[nodiscard]] bool EnterLobby();
    void InviteBot();
    void BeginClanActivity(Activity activity);
    void AcceptToast(std::string_view part);
    /// Waits for the condition, but returns after a while in any case.
    static void Await(const std::function<bool()> &happened);
};
