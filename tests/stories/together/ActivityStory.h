#pragma once

#include "screens/clan/GuildPage.h"
#include "screens/clanevents/bosses/ClanBossFightPage.h"
#include "screens/clanevents/events/ClanEventPage.h"
#include "screens/raids/lobby/RaidsContentPage.h"
#include "screens/raids/run/RaidScreen.h"
#include "state/ActivityManager.h"
#include "tests/stories/combat/FightStory.h"
#include "ui/popups/SoftPopupManager.h"

/// Ann and her companions in whatever the game offers, by the buttons that a player would press. A button
/// that is out of sight does nothing.
class ActivityStory : public FightStory
{
protected:
    void SetUp() override;

    // What she does. Each answers all questions with yes, and notes in `heard` what she reads.
    void Begin(Activity activity);
    /// Accepts a companion's invitation, and goes along until it has begun.
    void Follow(Activity activity);
    /// Out of all that she is in, but for her task.
    void LeaveAll();

    /// Else they would go on with what a clan can begin only once.
    void SendOthersHome();

    /// All that she is in by now, such as "Task RaidLobby".
    static std::string Doing();
    /// What no activity may lose: in her inventory, or still in the fight's bag.
    static std::int64_t CountLoot();

    /// Goes to every page and tab, and opens what is behind every button of the header and the menu. `look`
    /// is told where she is.
    void LookEverywhere(const std::function<void(const std::string &where)> &look);
    /// None of the tags in the intruder's words counts, wherever they stand.
    void ExpectOwnLook();

    static bool IsAskingTheWeb();
    static bool IsPlaying();
    /// On a quick line what has been sent is answered, too. On a slow one it has only left the real wire, so
    /// that a slow machine changes nothing.
    static bool Arrived();
    /// In long frames, since each is drawn.
    static void PassSeconds(double seconds);

    void Answer();
    /// False when the window belongs to something that she cannot look away from.
    bool GoTo(Content content);
    void Press(Widget &button);
    void Command(const std::string &line);
    GameFrame &Frame() { return Layer<GameFrame>(); }

    std::vector<std::string> heard;
    /// What somebody may call himself, or say.
    const std::string Intruder = "<b>Mallory</b><img src=\"" + server->WebApi.Url() + "/spy.png\"><size=90>";

private:
    void OpenPopups(const std::function<void(const std::string &where)> &look);
    /// From what takes the window, where that can be.
    void LookAway();
    [[nodiscard]] bool EnterLobby();
    void InviteCompanion();
    void BeginOfClan(Activity activity);
    void AnswerToast(std::string_view part);
    /// Gives up after a while.
    static void Await(const std::function<bool()> &happened);
};
