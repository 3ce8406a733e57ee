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

/// Ann fights in company: with the companions, and with Bo, who plays by messages alone.
class GroupStory : public FightStory
{
protected:
    /// Companions think before they answer.
    static constexpr double Pace = 0.05;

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
    /// Both sides name the same members in the same order.
    void ExpectGroup(const std::string &names)
    {
        Synchronize();
        EXPECT_EQ(Names(), names);
        std::string kept;
        if (const auto *party = server->Parties.FindByPlayer(Ann()))
            for (const auto *member : party->Players())
                kept += (kept.empty() ? "" : " ") + member->Username;
        EXPECT_EQ(kept, names);
    }
    [[nodiscard]] static bool Happens(const std::function<bool()> &happened)
    {
        return StepUntil(happened, Pace);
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
    void Form(int taskId)
    {
        EnterLobby(taskId);
        Press(Lobby().createTeam);
        EXPECT_EQ(State(), CombatState::InLobbyGroup);
        AdvanceTime(2); // until he may start
    }
    void Invite(std::string_view name)
    {
        Click(Lobby().recruiting.username);
        Type(name);
        Press(Lobby().recruiting.invite);
    }
    /// Bo gathers friends, and she has his invitation.
    void GetInvited(BareClient &leader, int taskId)
    {
        leader.Send(CreateCombatTeamMessage{.TaskId = taskId});
        leader.Send(SendCombatTeamInvitationMessage{.ToUsername = "Ann"});
        Synchronize(leader);
        Synchronize();
    }
    /// Ann joins Bo, and Runa both of them.
    void Follow(BareClient &leader, int taskId)
    {
        GetInvited(leader, taskId);
        AdvanceTime(0.5);
        TapToast(Text("combat_invite"));
        AdvanceTime(0.3);
        Press(Popup<GroupInvitationsPopup>().invitations[0].accept);
        leader.Send(SendCombatTeamInvitationMessage{.ToUsername = "Runa"});
        ASSERT_TRUE(Happens([] { return Names() == "Bo Ann Runa"; }));
    }
    /// Out of the fight in which she stands, by its banner.
    void LeaveFight()
    {
        Press(Page().groupFight.escape);
        Press(Banner().exitCombat);
        EXPECT_EQ(State(), CombatState::NotInCombat);
        game->popups.CloseAllActivePopups(); // who did what
        AdvanceTime(0.3);
    }
    std::string Console(const std::string &line) { return server->Console.Run(line); }

    Player &bo = AddPlayer("Bo");
};
