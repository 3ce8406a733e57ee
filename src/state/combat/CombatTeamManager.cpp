#include "state/combat/CombatTeamManager.h"

#include <algorithm>

#include "base/Log.h"
#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/ActivityManager.h"
#include "state/chat/ChatboxManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "state/combat/GroupInvitationManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
CombatTeamPlayer Self()
{
    const auto &player = PlayerData::Instance();
    return {.Username = player.Username,
            .CurrentHealth = player.CurrentHealth(),
            .MaxHealth = player.MaxHealth()};
}
} // namespace

CombatTeamManager::CombatTeamManager()
{
    Subscribe(NetworkEvents::OnJoinedExistingGroup,
              std::bind_front(&CombatTeamManager::OnJoinedExistingGroup, this));
    // Ignores messages about the previous group. They can arrive until the server has processed the player's
    // request for a new group.
    const auto subscribe = [this](auto &event, auto handler) {
        Subscribe(event, [this, handler](const auto &message) {
            if (!Requests::CountUnanswered<CreateCombatTeamMessage>())
                (this->*handler)(message);
        });
    };
    subscribe(NetworkEvents::OnPlayerJoinedOurGroup, &CombatTeamManager::OnPlayerJoined);
    subscribe(NetworkEvents::OnPlayerLeftLobby, &CombatTeamManager::RemoveTeamMember);
    subscribe(NetworkEvents::OnPlayerIsReadyForCombat, &CombatTeamManager::OnPlayerIsReady);
    subscribe(NetworkEvents::OnPlayerKickedFromGroupCombat, &CombatTeamManager::OnPlayerKicked);
    // Updates the player's health in the lobby. It can still change there, because hits from the previous
    // fight arrive late.
    Subscribe(PlayerData::OnHealthChanged, [this] {
        const auto self = team ? team->Find(PlayerData::Instance().Username) : nullptr;
        if (self && !CombatStateManager::Instance().IsInCombat())
            self->CurrentHealth = PlayerData::Instance().CurrentHealth();
    });
}

bool CombatTeamManager::TeamIsReadyForCombat() const
{
    return team && std::ranges::all_of(team->Members(), [](const auto &member) {
               return member->MemberIndex == 0 || member->IsReady;
           });
}

bool CombatTeamManager::LocalPlayerIsMarkedReady() const
{
    if (!team || team->LocalPlayerIsTeamLeader() || CombatStateManager::Instance().IsInCombat())
        return false;
    const auto self = team->Find(PlayerData::Instance().Username);
    return self && self->IsReady;
}

bool CombatTeamManager::IsJoiningAnotherTeam()
{
    // Creating a group cancels an accepted invitation.
    return Requests::CountUnanswered<AcceptCombatTeamInvitationMessage>() &&
           !Requests::CountUnanswered<CreateCombatTeamMessage>();
}

bool CombatTeamManager::PlayerIsDead(std::string_view username) const
{
    const auto member = team ? team->Find(username) : nullptr;
    return member && member->CurrentHealth <= 0;
}

bool CombatTeamManager::PlayerIsDead(std::uint8_t memberIndex) const
{
    const auto member = team ? team->TryGetCombatTeamPlayer(memberIndex) : nullptr;
    return member && PlayerIsDead(member->Username);
}

bool CombatTeamManager::IsLocalPlayer(std::uint8_t memberIndex) const
{
    const auto member = team ? team->TryGetCombatTeamPlayer(memberIndex) : nullptr;
    return member && PlayerData::IsOwnName(member->Username);
}

void CombatTeamManager::CreateTeam()
{
    const auto *monster = FightManager::Instance().Task();
    if (!monster || team)
        return;
    ActivityManager::Begin(Activity::GroupLobby, [this, monster] {
        NetworkClient::SendData(CreateCombatTeamMessage{.TaskId = monster->TaskId});
        GroupInvitationManager::Instance().ClearInvitations();
        SetTeam({Self()}, *monster, AttackStyle::None);
    });
}

void CombatTeamManager::SetTeam(const std::vector<CombatTeamPlayer> &members, const JobTask &monster,
                                AttackStyle weakness)
{
    team = std::make_shared<CombatTeam>(members, monster);
    npcAttackStyleWeakness = weakness;
    opening = {};
    FightManager::Instance().Setup(monster);
    ChatboxManager::Instance().SetupChannel(ChannelId::combatteam);
    Popups::ShowLocalizedToast(
        "combat", "chat_created_for_team", {},
        {.delaySeconds = 0.3, .type = TogglableSoftMessagePopupType::party_chat_creation});
    OnTeamChanged();
}

void CombatTeamManager::ToggleReady()
{
    if (team && !Requests::ShowLoadingIfUnanswered<ReadyForCombatMessage>()) // a second one would undo it
        ActivityManager::Join(Activity::GroupFight, [] { NetworkClient::SendData(ReadyForCombatMessage()); });
}

void CombatTeamManager::CancelLobby()
{
    if (!team)
        return;
    // While the player is joining another group, the server would apply a leave message to that group. So
    // only the player's own click may send one then.
    const bool isHandlingResponse = Requests::GetAnsweredRequestTime().has_value();
    if (!isHandlingResponse || !IsJoiningAnotherTeam())
        NetworkClient::SendData(LeaveCombatLobbyMessage());
    ClearTeam();
}

void CombatTeamManager::ClearTeam()
{
    team.reset();
    ChatboxManager::Instance().RemoveChatChannel(ChannelId::combatteam);
    OnTeamChanged();
}

void CombatTeamManager::RemoveTeamMember(const std::string &username)
{
    const auto member = team ? team->Find(username) : nullptr;
    if (!member)
        return;
    if (PlayerData::IsOwnName(username)) {
        ClearTeam(); // First, so that no leave message is sent: the server has already removed the player.
        FightManager::Instance().EndWithLoot(false);
        return;
    }
    if (CombatStateManager::Instance().IsInCombat())
        team->RemoveDuringFight(member);
    else
        team->RemoveMember(member);
    OnTeamChanged();
}

void CombatTeamManager::OnJoinedExistingGroup(const InformNewMemberOfExistinGroupMembersMessage &message)
{
    Popups::HideLoading();
    const auto *monster = TaskDatabase::FindTask(TaskType::Combat, message.TaskId);
    if (!monster || message.ExistingMembers.empty())
        return Log::Error("The group that the player has joined cannot be read");
    const bool hasAlreadyLeft = Requests::CountUnanswered<CreateCombatTeamMessage>() ||
                                Requests::CountUnanswered<LeaveCombatLobbyMessage>();
    if (hasAlreadyLeft && !CombatStateManager::Instance().IsInCombat())
        return;
    ClearTeam();
    ActivityManager::OnStartedByServer(Activity::GroupLobby);
    if (hasAlreadyLeft)
        return;
    auto members = message.ExistingMembers;
    members.push_back(Self());
    SetTeam(members, *monster, message.NpcAttackStyleWeakness);
    OnJoined();
}

void CombatTeamManager::OnPlayerJoined(const InformExistingMembersOfNewGroupMemberMessage &message)
{
    if (!team)
        return;
    if (team->Find(message.NewMember.Username))
        return Log::Error("Player already exists in lobby. This shouldn't happen.");
    team->AddMember(std::make_shared<CombatTeamPlayer>(message.NewMember));
    if (team->LocalPlayerIsTeamLeader() && team->Members().size() >= MAX_MEMBERS && opening.WasOpened())
        Popups::ShowLocalizedToast("combat", "your_lobby_is_full_and_no_longer_public");
    OnTeamChanged();
}

void CombatTeamManager::OnPlayerIsReady(const std::string &username)
{
    const auto member = team ? team->Find(username) : nullptr;
    if (!member)
        return;
    member->IsReady = !member->IsReady;
    OnTeamChanged();
}

void CombatTeamManager::OnPlayerKicked(const std::string &username)
{
    const bool isLocalPlayer = team && PlayerData::IsOwnName(username);
    RemoveTeamMember(username);
    if (isLocalPlayer)
        OnKicked();
}
