#pragma once

#include "messages/CombatMessages.h"
#include "screens/party/GroupApplicationsPopup.h"
#include "screens/party/GroupInvitationsPopup.h"
#include "screens/party/OpenLobbiesPopup.h"
#include "server/party/Parties.h"
#include "state/combat/CombatTeamManager.h"
#include "state/party/GroupApplicationManager.h"
#include "tests/stories/TapToast.h"
#include "tests/stories/combat/FightStory.h"

/// Ann fights in a group with bots and with the player Bo. Bo's client has no window and only exchanges
/// messages with the server.
class GroupStory : public FightStory
{
protected:
    /// Seconds by which each frame advances the game's clock while a test waits.
    static constexpr double SecondsPerStep = 0.05;

    static CombatTeamManager &Group() { return CombatTeamManager::Instance(); }
    static GroupLobby &Lobby() { return Page().lobby.group; }
    static std::string Names()
    {
        std::string names;
        if (Group().Team())
            for (const auto &member : Group().Team()->Members())
                names += (names.empty() ? "" : " ") + member->Username;
        return names;
    }
    /// Expects that client and server have the same group members in the same order.
    void ExpectGroup(const std::string &names)
    {
        Synchronize();
        EXPECT_EQ(Names(), names);
        std::string serverNames;
        if (const auto *party = server->Parties.FindByPlayer(Ann()))
            for (const auto *member : party->Players())
                serverNames += (serverNames.empty() ? "" : " ") + member->Username;
        EXPECT_EQ(serverNames, names);
    }
    [[nodiscard]] static bool Happens(const std::function<bool()> &happened)
    {
        return StepUntil(happened, SecondsPerStep);
    }
    [[nodiscard]] static bool AreReady(size_t members)
    {
        return Happens(
            [=] { return Group().Team()->Members().size() == members && Group().TeamIsReadyForCombat(); });
    }

    void Press(const Widget &button)
    {
        Click(button);
        Synchronize();
        AdvanceTime(0.3);
    }
    void CreateGroup(int taskId)
    {
        EnterLobby(taskId);
        Press(Lobby().createGroup);
        EXPECT_EQ(State(), CombatState::InLobbyGroup);
        AdvanceTime(2); // until the button to start is enabled
    }
    void Invite(std::string_view name)
    {
        Click(Lobby().recruiting.username);
        Type(name);
        Press(Lobby().recruiting.invite);
    }
    /// Creates a group as the player Bo, and invites Ann.
    void InviteAnn(BareClient &leader, int taskId)
    {
        leader.Send(CreateCombatTeamMessage{.TaskId = taskId});
        leader.Send(SendCombatTeamInvitationMessage{.ToUsername = "Ann"});
        Synchronize(leader);
        Synchronize();
    }
    /// Ann accepts the leader's invitation to a group. The bot Runa joins the group, too. The leader must be
    /// the player Bo.
    void JoinGroupOf(BareClient &leader, int taskId)
    {
        InviteAnn(leader, taskId);
        AdvanceTime(0.5);
        TapToast(Text("combat_invite"));
        AdvanceTime(0.3);
        Press(Popup<GroupInvitationsPopup>().invitations[0].accept);
        leader.Send(SendCombatTeamInvitationMessage{.ToUsername = "Runa"});
        ASSERT_TRUE(Happens([] { return Names() == "Bo Ann Runa"; }));
    }
    /// Leaves the fight view, then the fight.
    void LeaveFight()
    {
        Press(Page().groupFight.leaveView);
        Press(Banner().exitCombat);
        EXPECT_EQ(State(), CombatState::NotInCombat);
        game->popups.CloseAllActivePopups(); // the fight's statistics
        AdvanceTime(0.3);
    }
    std::string Console(const std::string &line) { return server->Console.Run(line); }

    Player &bo = AddPlayer("Bo");
};
