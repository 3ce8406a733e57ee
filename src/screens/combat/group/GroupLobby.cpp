#include "screens/combat/group/GroupLobby.h"

#include "engine/LocalizationManager.h"
#include "screens/party/CombatGroupMemberPopup.h"
#include "screens/party/GroupApplicationsPopup.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "state/party/GroupApplicationManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
CombatTeamManager &Manager()
{
    return CombatTeamManager::Instance();
}
} // namespace

GroupLobby::GroupLobby(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(createGroup.OnClick, [this] { Create(); });
    WhileActive(ready.OnClick, [] { Manager().ToggleReady(); });
    WhileActive(players.OnPressed, CombatGroupMemberPopup::LoadAndOpen);
    WhileActive(recruiting.OnInvite, [](const auto &name) { Manager().InvitePlayer(name); });
    WhileActive(recruiting.inviteClan.OnClick, [] { Manager().InviteClan(); });
    WhileActive(recruiting.openLobby.OnClick, [] { Manager().OpenLobby(); });
    WhileActive(recruiting.applications.OnClick, [] {
        Popups::Open<GroupApplicationsPopup>(GroupApplicationManager::Instance().CombatApplications());
    });
    KeepFresh([this] { Refresh(); }, CombatTeamManager::OnTeamChanged, CombatStateManager::OnStateChanged);
}

void GroupLobby::Create()
{
    Manager().CreateTeam();
    if (!Manager().Team())
        return;
    group.SetOffset({400, 0});
    group.SetOffset({}, 0.3);
    OnCreated();
}

void GroupLobby::Refresh()
{
    const auto &team = Manager().Team();
    const auto *monster = FightManager::Instance().Task();
    createGroup.SetVisible(!team && monster && monster->CanBeTeamed);
    group.SetVisible(team != nullptr);
    if (!team)
        return;
    const bool leads = team->LocalPlayerIsTeamLeader();
    playerCount.SetMarkup(
        Markup::Localized("team_players", {team->Members().size(), CombatTeamManager::MAX_MEMBERS}));
    ShowMembers();
    recruiting.SetActive(leads);
    recruiting.Setup(Manager().Opening());
    waiting.SetVisible(leads && !Manager().TeamIsReadyForCombat());
    ready.SetVisible(!leads);
    const bool isReady = Manager().LocalPlayerIsMarkedReady();
    ready.SetText(LocalizationManager::GetLocalizedValue(isReady ? "no_longer_ready" : "i_am_ready"));
    ready.SetValue(isReady);
}

void GroupLobby::ShowMembers()
{
    std::vector<PartyMember> all;
    for (const auto &member : Manager().Team()->Members())
        all.push_back({.Username = member->Username,
                       .IsReady = member->MemberIndex == 0 || member->IsReady,
                       .CanBePressed = !PlayerData::IsOwnName(member->Username)});
    players.members.Fill(all);
}
