/*
 * Checks how offers to join groups are listed, answered and reported. Invitations and applications
 * enter through NetworkEvents, the managers keep them in lists, and accepting or declining them
 * shows up in game->sent. The result of an invitation that the player sent arrives as a message
 * and becomes a popup or a toast. The fixture signs in once in its constructor, so each test
 * starts with a signed-in player.
 */
#include "engine/GameTime.h"
#include "messages/CombatMessages.h"
#include "messages/RaidMessages.h"
#include "tests/state/PlayerTest.h"
#include "ui/popups/ConfirmationPopup.h"

namespace
{
enum { Turkey = 0, Griffin = 5 };

/// Tests invitations to groups, and applications of other players to the local player's group.
class GroupOffersTest : public PlayerTest
{
protected:
    GroupOffersTest() { SignIn(); }

    static void Invite(std::string leader, int taskId)
    {
        NetworkEvents::OnReceiveCombatGroupInvitation({.FromUsername = std::move(leader), .TaskId = taskId});
    }
    // Joins leader and task id in list order, so one comparison checks content and order: Bo's
    // invitation to Griffin gives "Bo5 ".
    std::string Listed()
    {
        std::string names;
        for (const auto &[leader, taskId] : game->groupInvitations.ActiveInvitations())
            names += leader + std::to_string(taskId) + ' ';
        return names;
    }
};
} // namespace

TEST_F(GroupOffersTest, KeepsTheLastInvitationOfEachLeader)
{
    int invitations = 0;
    const auto subscription = GroupInvitationManager::OnInvited.Subscribe([&](auto &) { ++invitations; });
    Invite("Bo", Turkey);
    Invite("Cid", Turkey);
    Invite("Bo", Turkey);
    Invite("Bo", Griffin);
    // Bo's newer invitation replaces his older one and stands behind Cid's.
    EXPECT_EQ(Listed(), "Cid0 Bo5 ");
    // Four invitations arrived, but the exact repeat of Bo's is not announced again.
    EXPECT_EQ(invitations, 3);

    auto &manager = game->groupInvitations;
    manager.DeclineInvitation(manager.ActiveInvitations().front());
    EXPECT_EQ(Listed(), "Bo5 ");
    // Declining only removes the invitation locally; the leader is not told.
    EXPECT_TRUE(game->sent.IsEmpty());
    manager.AcceptInvitation(manager.ActiveInvitations().front());
    EXPECT_EQ(game->sent.Take<AcceptCombatTeamInvitationMessage>().TeamLeaderUsername, "Bo");
    EXPECT_EQ(Listed(), "");

    game->guestMode.UpdateGuestStatus(true, false);
    Invite("Bo", Turkey);
    manager.AcceptInvitation(manager.ActiveInvitations().front());
    EXPECT_EQ(game->popups.GetPopup<ConfirmationPopup>()->question.Text(),
              GetLocalizedValue("feature_requires_registration"));
    // A guest is asked to register, and the invitation stays in the list so that it can be
    // accepted later.
    EXPECT_EQ(Listed(), "Bo0 ");
}

TEST_F(GroupOffersTest, CannotBeAcceptedDuringAClanEvent)
{
    Invite("Bo", Turkey);
    // A copy, so it stays valid whatever happens to the manager's list.
    const auto invitation = game->groupInvitations.ActiveInvitations().front();
    game->clanEvent.StartGame({.Skill = Skill::Mining, .EventType = ClanEventType::Gathering},
                              {{.Username = "Ann"}});
    game->groupInvitations.AcceptInvitation(invitation);
    EXPECT_EQ(game->Message(), GetLocalizedValue("leave_minigame_before_doing_this"));
    EXPECT_TRUE(game->sent.IsEmpty());
    game->clanEvent.EndMinigame();
    // An event that is merely offered doesn't block accepting, unlike one that is running.
    game->clanEvent.Offer(Skill::Mining, GameTime::Now() + std::chrono::minutes(5));
    game->groupInvitations.AcceptInvitation(invitation);
    EXPECT_EQ(game->sent.Take<AcceptCombatTeamInvitationMessage>().TeamLeaderUsername, "Bo");
}

TEST_F(GroupOffersTest, AnswersApplicantsForTheRightLobby)
{
    using Names = std::vector<std::string>;
    auto &manager = game->groupApplications;
    NetworkEvents::OnReceiveApplicationToCombatLobby({.Applicant = "Bo"});
    NetworkEvents::OnReceiveApplicationToCombatLobby({.Applicant = "Bo"});
    NetworkEvents::OnReceiveApplicationToCombatLobby({.Applicant = "Cid"});
    NetworkEvents::OnRaidLobbyApplicationReceived({.ApplicantUsername = "Cid"});
    // Bo applied twice but is listed once. The parentheses are needed because the preprocessor
    // would otherwise split the macro's arguments at the comma inside the braces.
    EXPECT_EQ(manager.CombatApplications(), (Names{"Bo", "Cid"}));
    EXPECT_EQ(manager.RaidApplications(), Names{"Cid"});

    // Cid applied to both lobbies, so one call answers both applications.
    manager.AcceptApplication("Cid");
    EXPECT_EQ(game->sent.Take<AcceptRaidLobbyApplicationMessage>().ApplicantUsername, "Cid");
    EXPECT_EQ(game->sent.Take<AcceptCombatLobbyApplicationMessage>().Applicant, "Cid");
    // Cid's applications are already answered, so this must send nothing more.
    manager.AcceptApplication("Cid");
    manager.DeclineApplication("Bo");
    EXPECT_EQ(game->sent.Take<DeclineCombatLobbyApplicationMessage>().Username, "Bo");
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(GroupOffersTest, ShowsWhyAnInvitationFailed)
{
    // The last response, 77, has no text of its own and falls back to the generic failure.
    const std::pair<int, const char *> cases[] = {
        {1, "player_not_found"},    {2, "player_is_busy"},
        {3, "application_expired"}, {4, "exterminating_monster_not_assigned"},
        {5, "generic_failure"},     {77, "generic_failure"}};
    for (const auto &[response, text] : cases) {
        game->Receive(CombatGroupJoinResponseMessage{.Response = GroupInvitationResponse(response)});
        EXPECT_EQ(game->Message(), GetLocalizedValue(text));
        // Closed so that the next round reads its own message and not this one.
        game->popups.CloseAllActivePopups();
    }
    // A default response means success: no popup opens, and a toast appears after the clock has
    // advanced.
    game->Receive(CombatGroupJoinResponseMessage());
    EXPECT_EQ(game->Message(), "");
    Clock::Step(1);
    EXPECT_EQ(Toasts(), std::vector{GetLocalizedValue("invitation_sent_title")});
}
