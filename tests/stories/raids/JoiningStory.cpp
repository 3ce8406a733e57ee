/*
 * Follows Ann as she enters raid parties that others lead, by invitation or by application, and
 * leaves them again. Other members act through console commands, through Bo's messages or through
 * the habits of bots, while Ann uses the screens. After each change on the other side the tests
 * synchronize before they look at Ann's client, and ExpectSynchronized then compares it with the
 * server.
 */
#include "screens/party/GroupInvitationsPopup.h"
#include "screens/party/OpenLobbiesPopup.h"
#include "screens/raids/run/RaidScreen.h"
#include "state/raids/RaidInvitationManager.h"
#include "tests/stories/raids/RaidLobbyStory.h"

using namespace SampleItems;

TEST_F(RaidLobbyStory, AcceptingAnInvitationCollectsTheFightsLoot)
{
    // Little health makes a win quick, and with just Ore and Tin as loot the sum of both shows
    // later whether anything was collected.
    ChangeMonster(BogWisp, [](auto &wisp) {
        wisp["Loot"] = Loot({Ore, Tin});
        wisp["EnemyHealth"] = 5;
    });
    Play(Ann());
    EnterLobby(BogWisp);
    Begin();
    // Loot must be waiting in the fight before the invitation comes, or accepting it would have
    // nothing to collect.
    ASSERT_TRUE(FightsUntil([] { return !Fight().Loot.LootedItems().IsEmpty(); }));
    Console("raid Torvald invite Ann citadel");
    Synchronize();
    AdvanceTime(0.5);
    TapToast("Torvald");
    AdvanceTime(0.3);
    auto &popup = Popup<GroupInvitationsPopup>();
    auto &dialog = Popup<ConfirmationPopup>();
    ASSERT_EQ(popup.invitations.Size(), 1u);
    TakeScreenshot("raid-invitation");
    // Ann is still fighting, so this only opens the confirmation; she joins once the dialog is
    // accepted.
    Press(popup.invitations[0].accept);
    EXPECT_EQ(dialog.question.Text(), Text("doing_this_will_cancel_combat_short"));
    Press(dialog.accept);
    ExpectParty("Torvald Ann");
    EXPECT_EQ(State(), CombatState::NotInCombat);
    EXPECT_FALSE(dialog.IsOpen());
    EXPECT_GT(Held(Ore) + Held(Tin), 0);
    // The page has switched to the tab of the citadel raid, to which Torvald invited her.
    EXPECT_EQ(Raids().Panels()->GetIndexOfActiveTab(), 1);
    EXPECT_EQ(Lobby().ready.Text(), Text("i_am_ready"));
    AdvanceTime(8); // until the toasts have closed
    TakeScreenshot("raid-lobby-member");
    ExpectSynchronized();

    // The kick happens while another page is open, so the raid page has to show the right state
    // when Ann returns.
    Open(Content::Inventory);
    Console("raid Torvald kick Ann");
    EXPECT_EQ(NextMessage(), Text("you_were_kicked_from_group"));
    CloseMessage();
    ExpectParty("");
    Open(Content::Raids);
    EXPECT_TRUE(Raids().menu.IsVisible());
    EXPECT_EQ(Raids().Panels()->GetIndexOfActiveTab(), 1);
    ExpectSynchronized();
}

TEST_F(RaidLobbyStory, TheNextMemberBecomesLeader)
{
    Play(Ann());
    Open(Content::Raids);
    auto leader = Join(bo);
    leader.Send(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    leader.Send(InvitePlayerToRaidsMessage{.Username = "Ann"});
    // Handles Bo's messages before Runa invites, which puts his invitation at index 0 and hers at
    // index 1.
    Synchronize(leader);
    Console("raid Runa invite Ann");
    Synchronize();
    AdvanceTime(0.5);
    Press(Raids().invitations.button);
    auto &popup = Popup<GroupInvitationsPopup>();
    ASSERT_EQ(popup.invitations.Size(), 2u);
    Press(popup.invitations[1].decline);
    Console("raid Runa leave");
    ASSERT_EQ(popup.invitations.Size(), 1u);
    // Bo's party is gone but his invitation is still listed, so accepting it must fail with a
    // message.
    leader.Send(LeaveRaidLobbyMessage());
    Synchronize(leader);
    Press(popup.invitations[0].accept);
    ExpectMessage("invitation_has_expired");
    EXPECT_FALSE(Raids().invitations.button.IsVisible());

    leader.Send(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    leader.Send(InvitePlayerToRaidsMessage{.Username = "Ann"});
    Synchronize(leader);
    Synchronize();
    AdvanceTime(0.5);
    TapToast("Bo");
    ASSERT_TRUE(WaitUntil([] { return Names() == "Bo Ann"; }));
    Press(Lobby().ready);
    EXPECT_EQ(Lobby().ready.Text(), Text("no_longer_ready"));
    AdvanceTime(1);
    // Ann is the only one left and becomes the leader, so the start button replaces the ready
    // button she has just used.
    leader.Send(LeaveRaidLobbyMessage());
    Synchronize(leader);
    ExpectParty("Ann");
    Input().Click(Lobby().start);
    ExpectParty("Ann"); // the click was meant for the button that was there before, so it is ignored
    EXPECT_FALSE(RaidManager::Instance().IsInRaid());
    AdvanceTime(0.7);
    EXPECT_TRUE(Lobby().start.IsVisible());
    EXPECT_TRUE(Lobby().recruiting.openLobby.IsInteractable());
    ExpectSynchronized();

    // Changing the tab would leave the party, so it asks first. Escape keeps both the tab and the
    // party; accepting gives up both.
    Press(Raids().Panels()->tabs[1].button);
    auto &dialog = Popup<ConfirmationPopup>();
    Type("\x1b");
    AdvanceTime(0.3);
    EXPECT_EQ(Raids().Panels()->GetIndexOfActiveTab(), 0);
    ExpectParty("Ann");
    Press(Raids().Panels()->tabs[1].button);
    Press(dialog.accept);
    ExpectParty("");
    EXPECT_EQ(Raids().Panels()->GetIndexOfActiveTab(), 1);
    EXPECT_TRUE(Raids().entryPages[1].IsActive());
    ExpectSynchronized();
}

TEST_F(RaidLobbyStory, AnApplicantJoinsAndCanLeaveDuringABattle)
{
    // Lets the bots act by themselves, which provides Halvard's open lobby and his answer to the
    // application.
    server->Bots.EnableHabits("raids");
    Play(Ann());
    Open(Content::Raids);
    Press(Raids().viewOpenLobbies);
    auto &lobbies = Popup<OpenLobbiesPopup>();
    ASSERT_EQ(lobbies.lobbies.Size(), 1u);
    Press(lobbies.lobbies[0].apply);
    ExpectMessage("application_to_party_success");
    ASSERT_TRUE(Happens([] { return Names() == "Halvard Ann"; }));
    EXPECT_FALSE(lobbies.IsOpen());
    Press(Lobby().ready);
    const auto &raid = RaidManager::Instance();
    ASSERT_TRUE(Happens([&] { return raid.IsInRaid(); }));
    // Brings on the battle by command, so the test need not play through the preparation.
    Console("raidrun Ann battle");
    ASSERT_TRUE(Happens([&] { return raid.Running()->IsFighting(); }));
    AdvanceTime(1);
    ExpectSynchronized();
    Press(GetViewModel<RaidScreen>().leave);
    Press(Popup<ConfirmationPopup>().accept);
    EXPECT_FALSE(raid.IsInRaid());
    // Leaving the raid also takes Ann out of the party, not just out of the battle.
    ExpectParty("");
    EXPECT_TRUE(Raids().menu.IsVisible());
    ExpectSynchronized();
}
