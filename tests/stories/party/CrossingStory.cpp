#include "server/SlowLine.h"
#include "state/skilling/TaskManager.h"
#include "tests/stories/party/GroupStory.h"

namespace
{
/// What Ann presses crosses with what the server has already decided.
class CrossingStory : public GroupStory
{
protected:
    /// Without waiting for anything.
    void PressAtOnce(const Widget &button)
    {
        Click(button);
        Pass(0.3);
    }
};
} // namespace

TEST_F(CrossingStory, HerNewGroupDoesNotFightWhenTheOldOneBegins)
{
    Play(Ann());
    auto leader = Join(bo);
    ASSERT_NO_FATAL_FAILURE(Follow(leader, Turkey));
    Press(Lobby().ready);
    ASSERT_TRUE(AreReady(3));
    SlowLine::Delay = 2;
    leader.Send(StartCombatMessage{.TaskId = Turkey});
    Pass(0.5);
    PressAtOnce(Page().lobby.leaveLobby);
    EnterLobby(ThornBoar);
    PressAtOnce(Lobby().createTeam);
    Pass(5); // all is read and answered
    ExpectGroup("Ann");
    EXPECT_EQ(State(), CombatState::InLobbyGroup);
    ExpectBothSidesAlike();

    Pass(20); // the others go down, or fight on
    EXPECT_EQ(State(), CombatState::InLobbyGroup);
    EXPECT_EQ(Fight().Task()->TaskId, ThornBoar);
}

TEST_F(CrossingStory, HerTaskBeginsBesideTheFriendsWhomSheGathersMeanwhile)
{
    Play(Ann());
    SlowLine::Delay = 2;
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    EnterLobby(Turkey);
    PressAtOnce(Lobby().createTeam);
    Pass(5); // all is read and answered
    ExpectGroup("Ann");
    EXPECT_TRUE(TaskManager::Instance().IsActive(TaskType::Mining, 0));
    ExpectBothSidesAlike();
}

TEST_F(CrossingStory, SheChangesHerMindAboutTheMonster)
{
    Play(Ann());
    SlowLine::Delay = 2;
    EnterLobby(Turkey);
    PressAtOnce(Page().lobby.startFight);
    PressAtOnce(Page().lobby.leaveLobby);
    EnterLobby(ThornBoar);
    PressAtOnce(Page().lobby.startFight);
    ASSERT_TRUE(Happens([] { return Fight().IsRunning(); }));
    EXPECT_EQ(Fight().Task()->TaskId, ThornBoar);
    ExpectBothSidesAlike();
}
