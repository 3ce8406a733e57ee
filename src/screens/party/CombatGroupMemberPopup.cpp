#include "screens/party/CombatGroupMemberPopup.h"

#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "state/combat/CombatTeamManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

CombatGroupMemberPopup::CombatGroupMemberPopup()
{
    WhileActive(kick.OnClick, [this] { AskToKick<RequestKickCombatGroupMemberMessage>("kick"); });
    WhileActive(kickAndBlock.OnClick,
                [this] { AskToKick<RequestKickBlockCombatGroupMemberMessage>("kick_and_block"); });
    KeepFresh([this] { ShowButtons(); }, CombatTeamManager::OnTeamChanged);
    responses.Subscribe(NetworkEvents::OnCombatGroupMemberProfileReceived, [](const auto &profile) {
        Popups::Open<CombatGroupMemberPopup>(profile.MemberUsername, profile.EquippedItems,
                                             profile.CombatSkillLevels);
    });
}

void CombatGroupMemberPopup::LoadAndOpen(const std::string &username)
{
    NetworkClient::SendAndWait(RequestCombatGroupMemberProfileMessage{.MemberUsername = username});
}

void CombatGroupMemberPopup::Setup(const std::string &username, const std::vector<int> &equippedItems,
                                   const OrderedMap<Skill, int> &levels)
{
    this->username = username;
    name.SetText(username);
    player.Setup(levels, equippedItems);
    ShowButtons();
    Show();
}

/// Shows the kick buttons only to the leader of the member's team. Other pages also open this popup, for
/// players outside the team.
void CombatGroupMemberPopup::ShowButtons()
{
    const auto &group = CombatTeamManager::Instance();
    const bool leadsTeam = group.LocalPlayerIsTeamLeader() && group.Team()->Find(username);
    kick.SetVisible(leadsTeam);
    kickAndBlock.SetVisible(leadsTeam);
}

template<class Request>
void CombatGroupMemberPopup::AskToKick(const char *name)
{
    Popups::Ask("are_you_sure",
                [username = username] { NetworkClient::SendAndWait(Request{.MemberUsername = username}); },
                {.actionKey = name, .dangerous = true});
}
