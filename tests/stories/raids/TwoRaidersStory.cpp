/*
 * Plays one raid with two game clients in separate processes, which run the same test and branch
 * on IsSecondProcess. Ann's process invites Bo, starts the raid and drives it with console
 * commands; Bo's process reacts to what reaches its client. Both meet in ChopWood, and at the end
 * Ann's process compares its state with Bo's.
 */
#include "screens/raids/run/RaidScreen.h"
#include "state/raids/RaidInvitationManager.h"
#include "tests/stories/TwoGames.h"
#include "tests/stories/raids/RaidLobbyStory.h"

namespace
{
class TwoRaidersStory : public TwoGames<RaidLobbyStory>
{
protected:
    static const RunningRaid *CurrentRaid() { return RaidManager::Instance().Running(); }

    /// Lets both players do woodcutting in the raid.
    void ChopWood()
    {
        ASSERT_TRUE(StepUntil([] { return CurrentRaid() != nullptr; }));
        AdvanceTime(0.5);
        RaidManager::Instance().ToggleActivity(TaskType::Woodcutting);
        // The count includes the other client, so each process waits here until both are chopping.
        ASSERT_TRUE(Happens([] { return CurrentRaid()->CountPlayersDoing(TaskType::Woodcutting) == 2; }));
    }
    void PlayBo()
    {
        // A fatal failure in a helper returns only from the helper, so it is passed on here.
        ASSERT_NO_FATAL_FAILURE(ConnectToFirstProcess());
        ASSERT_TRUE(StepUntil(
            [] { return !RaidInvitationManager::Instance().InvitationsByPlayersToRaids().IsEmpty(); }));
        AdvanceTime(0.5);
        TapToast("Ann");
        ASSERT_TRUE(WaitUntil([] { return Names() == "Ann Bo"; }));
        Press(Lobby().ready);
        ChopWood();
        ASSERT_TRUE(Happens([] { return CurrentRaid()->IsFighting(); }));
        TakeScreenshot("two-raiders-bo");
        ASSERT_TRUE(Happens([] { return !CurrentRaid(); }));
        EXPECT_EQ(Names(), "Ann Bo");
        ReportAndQuit();
    }
};
} // namespace

TEST_F(TwoRaidersStory, TwoClientsRaidInOneParty)
{
    if (IsSecondProcess())
        return PlayBo();

    Play(Ann());
    QProcess process;
    StartSecondProcess(process, bo);
    CreateParty(RaidType::GuardiansOfTheCitadel);
    Invite("Bo");
    ASSERT_TRUE(AreReady(2)) << process.readAll().toStdString();
    Press(Lobby().start);
    ChopWood();
    // Refers into the running raid, so it must not be read after the raid has ended.
    const auto &vault = CurrentRaid()->Vault;
    const auto before = vault.AmountOf(SampleItems::SpruceLog);
    ASSERT_TRUE(Happens([&] { return vault.AmountOf(SampleItems::SpruceLog) >= before + 4; }));
    ExpectSynchronized();
    Console("raidrun Ann battle");
    ASSERT_TRUE(Happens([] { return CurrentRaid()->IsFighting(); }));
    AdvanceTime(1);
    Console("raidrun Ann win");
    ASSERT_TRUE(Happens([] { return !CurrentRaid(); }));
    game->popups.CloseAllActivePopups();
    ExpectSameStateAsSecondProcess(process, bo);
    // Bo's process quits after its report, so the party then has only Ann.
    ExpectParty("Ann");
    ExpectSynchronized();
}
