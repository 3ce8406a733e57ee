#include "screens/combat/group/GroupOffers.h"
#include "state/combat/GroupInvitationManager.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/party/GroupStory.h"

SCREENSHOT(GroupStory, GroupInvitationsPopup, GroupInvitationEntry)
{
    Play(Ann());
    for (const int monster : {int(Turkey), int(Griffin), 9999})
        NetworkEvents::OnReceiveCombatGroupInvitation(
            {.FromUsername = "Maren of the northern " + std::to_string(monster), .TaskId = monster});
    GroupOffers::OpenGroupInvitationsPopup();
    AdvanceTime(0.5);
}

SCREENSHOT(GroupStory, OpenLobbiesPopup, OpenLobbyEntry)
{
    Play(Ann());
    GroupOffers::SetupOpenCombatLobbies("meadow", {{"Maren", 2, 5, Turkey}, {"Bo", 1, 0, ThornBoar}});
    AdvanceTime(0.5);
    Press(Popup<OpenLobbiesPopup>().lobbies[1].apply);
    CloseMessage();
}

SCREENSHOT(GroupStory, GroupApplicationsPopup, GroupApplicantEntry)
{
    Play(Ann());
    Popups::Open<GroupApplicationsPopup>(std::vector<std::string>{"Maren", "Ysolde Farrow of Lanternhead"});
    AdvanceTime(0.5);
}

SCREENSHOT(GroupStory, GroupLobby, PartyMembers, MemberRow, PartyRecruiting)
{
    SkipSyncCheck("group"); // the member Ysolde exists only on the client
    Ann().AddItem(Haunch, 218);
    Ann().Upgrades = {{UpgradeType::upgrade_automatic_eating, 0}};
    Ann().Settings = {{PlayerToggleableSetting::AutoEat, true}};
    Play(Ann());
    CreateGroup(Turkey);
    Invite("Signe");
    ASSERT_TRUE(AreReady(2));
    NetworkEvents::OnPlayerJoinedOurGroup({.NewMember = {.Username = "Ysolde Farrow of Lanternhead"}});
    AdvanceTime(10); // until the toasts have closed
}
