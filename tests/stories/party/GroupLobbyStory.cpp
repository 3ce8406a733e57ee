#include "screens/party/CombatGroupMemberPopup.h"
#include "server/combat/CombatGroups.h"
#include "server/party/Parties.h"
#include "tests/stories/party/GroupStory.h"

TEST_F(GroupStory, InvitesPlayersByNameAndTheClan)
{
    Console("clan-join Ann Lanternkeepers");
    Play(Ann());
    auto other = Join(bo);
    CreateGroup(Turkey);
    ExpectGroup("Ann");
    TakeScreenshot("group-lobby-alone");

    Invite("Zoe");
    EXPECT_EQ(Message(), Text("player_not_found"));
    CloseMessage();
    Console("group Eskil invite Bo");
    other.Send(AcceptCombatTeamInvitationMessage{.Username = "Bo", .TeamLeaderUsername = "Eskil"});
    other.Await<InformNewMemberOfExistinGroupMembersMessage>();
    Invite("Bo");
    EXPECT_EQ(Message(), Text("player_is_busy"));
    CloseMessage();
    Invite("ANN");
    EXPECT_EQ(Message(), Text("cant_do_that"));
    CloseMessage();

    Press(Lobby().recruiting.inviteClan);
    EXPECT_EQ(Message(), Text("invited_guild_members_count"));
    CloseMessage();
    ASSERT_TRUE(AreReady(3));
    ExpectGroup("Ann Signe Tjark");
    EXPECT_TRUE(Page().lobby.startFight.IsVisible());
    TakeScreenshot("group-lobby-leader");
    Invite("Bo");
    EXPECT_EQ(Message(), Text("group_is_full"));
    CloseMessage();

    Press(Lobby().players.members[1].button);
    EXPECT_EQ(Popup<CombatGroupMemberPopup>().name.Text(), "Signe");
    Press(Popup<CombatGroupMemberPopup>().kickAndBlock);
    EXPECT_EQ(Popup<ConfirmationPopup>().title.Text(), "Remove for good?");
    Press(Popup<ConfirmationPopup>().decline);
    Press(Popup<CombatGroupMemberPopup>().kick);
    Press(Popup<ConfirmationPopup>().accept);
    EXPECT_TRUE(Message().starts_with("Signe")) << Message();
    CloseMessage();
    ExpectGroup("Ann Tjark");

    Begin();
    EXPECT_EQ(State(), CombatState::InGroupCombat);
    ExpectGroup("Ann Tjark");
    LeaveFight();
    ExpectGroup("");
    // Waits for the group that the bot Eskil leads.
    ASSERT_TRUE(Happens([this] { return server->Parties.All<CombatGroup>().size() == 1; }));
    ExpectSynchronized();
}

TEST_F(GroupStory, AnInvitationCanBeOpenedAgainInTheLobby)
{
    Play(Ann());
    EnterLobby(ThornBoar);
    Console("group Runa invite Ann");
    Synchronize();
    AdvanceTime(0.5);
    TakeScreenshot("group-invitation-in-a-lobby");
    Press(Page().invitations.button);
    EXPECT_EQ(Popup<GroupInvitationsPopup>().invitations.Size(), 1u);
    Popup<GroupInvitationsPopup>().close.click();
    AdvanceTime(0.5);
    UsePhone();
    TakeScreenshot("group-invitation-in-a-lobby-phone");
    Press(Page().lobby.leaveLobby);
    Press(Page().invitations.button);
    EXPECT_TRUE(Popup<GroupInvitationsPopup>().IsOpen());
}

TEST_F(GroupStory, ADoubleTapDeclinesOneInvitation)
{
    Play(Ann());
    Open(Content::Combat);
    for (const auto *leader : {"Runa", "Eskil", "Torvald"})
        Console("group " + std::string(leader) + " invite Ann");
    Synchronize();
    AdvanceTime(0.5);
    Press(Page().invitations.button);
    AdvanceTime(0.5);
    auto &invitations = Popup<GroupInvitationsPopup>().invitations;
    ASSERT_EQ(invitations.Size(), 3u);
    // After the first tap, the entry disappears and the next entry's button moves under the finger. The
    // second tap must not decline that one.
    const auto position = Input().At(invitations[1].decline) + QPoint(0, 12);
    for (int tap = 0; tap < 2; ++tap) {
        Input().Touch(position);
        Input().Lift();
        AdvanceTime(0.2);
    }
    EXPECT_EQ(invitations.Size(), 2u);
}

TEST_F(GroupStory, AcceptingAnInvitationEndsTheFight)
{
    Play(Ann());
    Open(Content::Combat);
    Console("group Runa invite Ann");
    Synchronize();
    AdvanceTime(0.5);
    TakeScreenshot("group-invitation");
    Press(Page().invitations.button);
    auto &popup = Popup<GroupInvitationsPopup>();
    ASSERT_EQ(popup.invitations.Size(), 1u);
    Press(popup.invitations[0].decline);
    EXPECT_FALSE(popup.IsOpen());
    EXPECT_FALSE(Page().invitations.button.IsVisible());

    EnterLobby(Turkey);
    Begin();
    Console("group Torvald invite Ann thorn_boar");
    Synchronize();
    AdvanceTime(0.5);
    TapToast(Text("combat_invite"));
    AdvanceTime(0.3);
    int invitationToasts = 0;
    for (const auto &toast : SoftPopupManager::Instance()->activeMessages)
        invitationToasts += toast.message.Text() == Text("combat_invite");
    EXPECT_EQ(invitationToasts, 1) << "only the toast that was tapped closes early";
    auto &dialog = Popup<ConfirmationPopup>();
    Press(popup.invitations[0].accept);
    EXPECT_EQ(dialog.question.Text(), Text("doing_this_will_cancel_combat_short"));
    Press(dialog.decline);
    EXPECT_TRUE(Fight().IsRunning());
    Press(popup.invitations[0].accept);
    Press(dialog.accept);
    ExpectGroup("Torvald Ann");
    EXPECT_FALSE(popup.IsOpen());
    EXPECT_EQ(State(), CombatState::InLobbyGroup);
    EXPECT_EQ(Fight().Task()->TaskId, ThornBoar);

    Press(Lobby().ready);
    EXPECT_TRUE(Group().LocalPlayerIsMarkedReady());
    Click(TabOf(Content::Inventory));
    EXPECT_EQ(Message(), Text("cant_exit_combat_lobby_when_ready"));
    CloseMessage();
    TakeScreenshot("group-lobby-member");
    Console("group Torvald kick Ann");
    EXPECT_EQ(NextMessage(), Text("you_were_kicked_from_group"));
    ExpectGroup("");
    EXPECT_EQ(State(), CombatState::NotInCombat);
    CloseMessage();
    ExpectSynchronized();
}

TEST_F(GroupStory, PlayersCanApplyToOpenLobbies)
{
    server->Bots.EnableHabits("groups");
    Play(Ann());
    Open(Content::Combat);
    Press(Page().viewOpenLobbies);
    auto &lobbies = Popup<OpenLobbiesPopup>();
    ASSERT_EQ(lobbies.lobbies.Size(), 1u);
    Press(lobbies.lobbies[0].apply);
    EXPECT_EQ(Message(), Text("application_to_party_success"));
    EXPECT_FALSE(lobbies.lobbies[0].apply.IsInteractable());
    ASSERT_TRUE(Happens([] { return Group().Team() != nullptr; }));
    ExpectGroup("Eskil Ann");
    EXPECT_FALSE(lobbies.IsOpen());
    CloseMessage();
    Console("group Eskil kick Ann");
    EXPECT_EQ(NextMessage(), Text("you_were_kicked_from_group"));
    CloseMessage();

    CreateGroup(Turkey);
    EXPECT_FALSE(Lobby().recruiting.applications.IsInteractable());
    Press(Lobby().recruiting.openLobby);
    CloseMessage();
    EXPECT_FALSE(Lobby().recruiting.openLobby.IsInteractable());
    auto &applications = GroupApplicationManager::Instance().CombatApplications();
    ASSERT_TRUE(Happens([&] { return applications.size() == 1; })); // the bot Sunniva has applied
    Console("group Runa apply Ann");
    Synchronize();
    Press(Lobby().recruiting.applications);
    auto &popup = Popup<GroupApplicationsPopup>();
    auto &dialog = Popup<ConfirmationPopup>();
    ASSERT_EQ(popup.applicants.Size(), 2u);
    Press(popup.applicants[1].button);
    Press(dialog.decline);
    Press(popup.applicants[0].button);
    Press(dialog.accept);
    EXPECT_FALSE(popup.IsOpen());
    ASSERT_TRUE(AreReady(2));
    ExpectGroup("Ann Runa");

    AdvanceTime(5 * 60);
    EXPECT_TRUE(Lobby().recruiting.openLobby.IsInteractable());
    Press(Page().lobby.leaveLobby);
    ExpectSynchronized();
}

TEST_F(GroupStory, AnAcceptedApplicationAsksBeforeItEndsTheFight)
{
    constexpr int griffinsKey = 267;
    Ann().AddItem(griffinsKey, 1);
    Play(Ann());
    auto leader = Join(bo);
    leader.Send(CreateCombatTeamMessage{.TaskId = ThornBoar});
    leader.Send(OpenUpCombatLobbyMessage());
    Synchronize(leader);
    Open(Content::Combat);
    Press(Page().viewOpenLobbies);
    Press(Popup<OpenLobbiesPopup>().lobbies[0].apply);
    CloseMessage();
    game->popups.CloseAllActivePopups();

    EnterLobby(Griffin);
    Press(Popup<ConfirmationPopup>().accept);
    Begin();
    leader.Send(AcceptCombatLobbyApplicationMessage{.Applicant = "Ann"});
    EXPECT_EQ(leader.Await<CombatGroupJoinResponseMessage>().Response, GroupInvitationResponse::success);
    Synchronize();
    AdvanceTime(0.5);
    EXPECT_TRUE(Fight().IsRunning());
    TakeScreenshot("group-application-in-a-fight");
    TapToast(Text("combat_invite"));
    AdvanceTime(0.3);
    Press(Popup<GroupInvitationsPopup>().invitations[0].accept);
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), Text("leave_boss_fight_confirmation"));
    Press(Popup<ConfirmationPopup>().accept);
    ExpectGroup("Bo Ann");
    ExpectSynchronized();
}

TEST_F(GroupStory, TheNextMemberBecomesLeader)
{
    Play(Ann());
    auto leader = Join(bo);
    ASSERT_NO_FATAL_FAILURE(JoinGroupOf(leader, Turkey));
    EXPECT_FALSE(Page().lobby.startFight.IsVisible());

    leader.Send(LeaveCombatLobbyMessage());
    Synchronize(leader);
    ExpectGroup("Ann Runa");
    ASSERT_TRUE(AreReady(2));
    Begin();
    EXPECT_EQ(State(), CombatState::InGroupCombat);
    LeaveFight();
    ASSERT_TRUE(Happens([this] { return server->Parties.All<CombatGroup>().empty(); }));

    CreateGroup(Turkey);
    Invite("Runa");
    ASSERT_TRUE(AreReady(2));
    Console("group Runa leave");
    ExpectGroup("Ann");
    Begin();
    EXPECT_EQ(State(), CombatState::InSoloCombat);
    ExpectGroup("");
    Press(Page().fight.quickExit);
    ExpectSynchronized();
}

TEST_F(GroupStory, TheNextLeaderUnlocksABossWithAnotherKey)
{
    constexpr int griffinsKey = 267;
    Ann().AddItem(griffinsKey, 1);
    Play(Ann());
    auto leader = Join(bo);
    ASSERT_NO_FATAL_FAILURE(JoinGroupOf(leader, Griffin));
    leader.Send(LeaveCombatLobbyMessage());
    Synchronize(leader);
    ASSERT_TRUE(AreReady(2));

    Press(Page().lobby.startFight);
    Press(Popup<ConfirmationPopup>().accept);
    EXPECT_EQ(Client().GetItemAmount(griffinsKey), 0);
    Begin();
    EXPECT_EQ(State(), CombatState::InGroupCombat);
}
