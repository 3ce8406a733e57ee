#include "state/combat/GroupInvitationManager.h"
#include "tests/stories/TwoGames.h"
#include "tests/stories/party/GroupStory.h"

namespace
{
class TwoClientsStory : public TwoGames<GroupStory>
{
protected:
    void PlayBo()
    {
        ASSERT_NO_FATAL_FAILURE(ConnectToFirstProcess());
        ASSERT_TRUE(
            StepUntil([] { return !GroupInvitationManager::Instance().ActiveInvitations().empty(); }));
        AdvanceTime(0.5);
        TapToast(Text("combat_invite"));
        AdvanceTime(0.3);
        Press(Popup<GroupInvitationsPopup>().invitations[0].accept);
        ASSERT_EQ(Names(), "Ann Bo");
        Press(Lobby().ready);
        ASSERT_TRUE(StepUntil([] { return Fight().IsRunning(); }));
        EXPECT_EQ(State(), CombatState::InGroupCombat);
        ASSERT_TRUE(FightsUntil([] { return Fight().Group()->TotalKills >= 3; }));
        TakeScreenshot("two-clients-bo");
        LeaveFight();
        ReportAndQuit();
    }
};
} // namespace

TEST_F(TwoClientsStory, TwoClientsFightInOneGroup)
{
    if (IsSecondProcess())
        return PlayBo();

    bo.SetLevel(Skill::Rigour, 30);
    bo.SetLevel(Skill::Strength, 30);
    Play(Ann());
    QProcess process;
    StartSecondProcess(process, bo);
    CreateGroup(Turkey);
    Invite("Bo");
    ASSERT_TRUE(AreReady(2)) << process.readAll().toStdString();
    Begin();
    ASSERT_TRUE(FightsUntil([] { return Names() == "Ann"; }));
    const auto &team = *Group().Team();
    EXPECT_GE(team.TotalKills, 3);
    EXPECT_GT(team.StatisticsOf("Ann").DamageDealt, 0);
    EXPECT_GT(team.StatisticsOf("Bo").DamageDealt, 0);
    LeaveFight();
    ExpectSameStateAsSecondProcess(process, bo);
    ExpectSynchronized();
}
