#include "state/raids/RaidsLobbyManager.h"

#include <algorithm>

#include "base/Log.h"
#include "messages/RaidMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/ActivityManager.h"
#include "state/chat/ChatboxManager.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidManager.h"
#include "ui/popups/Popups.h"

bool RaidsLobbyManager::Party::EveryoneIsReady() const
{
    return std::ranges::all_of(Members, &Member::IsReady);
}

RaidsLobbyManager::Member *RaidsLobbyManager::Party::Find(std::string_view username)
{
    const auto found = std::ranges::find(Members, username, &Member::Username);
    return found == Members.end() ? nullptr : &*found;
}

RaidsLobbyManager::RaidsLobbyManager()
{
    Subscribe(NetworkEvents::OnRaidLobbyCreated, [this](RaidType type) {
        ActivityManager::OnStartedByServer(Activity::RaidLobby, true);
        const auto &player = PlayerData::Instance();
        SetParty(type, {{.Username = player.Username, .MaxHealth = player.MaxHealth()}});
    });
    Subscribe(NetworkEvents::OnLocalPlayerJoinedRaid,
              std::bind_front(&RaidsLobbyManager::OnLocalPlayerJoined, this));
    Subscribe(NetworkEvents::OnRemotePlayerJoinedRaid,
              std::bind_front(&RaidsLobbyManager::OnRemotePlayerJoined, this));
    Subscribe(NetworkEvents::OnPlayerLeftRaidsLobby, std::bind_front(&RaidsLobbyManager::OnPlayerLeft, this));
    Subscribe(NetworkEvents::RaidsOnPlayerReadyStatusChanged,
              std::bind_front(&RaidsLobbyManager::OnMemberReadyStatusChanged, this));
    Subscribe(NetworkEvents::OnRaidStarted, std::bind_front(&RaidsLobbyManager::OnRaidStarted, this));
}

bool RaidsLobbyManager::LocalPlayerIsRaidLeader() const
{
    return party && PlayerData::IsOwnName(party->Leader);
}

void RaidsLobbyManager::NotifyOfChange()
{
    auto &raid = RaidManager::Instance();
    raid.LocalPlayerIsRaidLeader = LocalPlayerIsRaidLeader();
    if (party)
        raid.ActiveRaidType = party->Level->RaidType;
    OnPartyChanged();
}

/// Creates the party. Its first member is the leader, who always counts as ready.
void RaidsLobbyManager::SetParty(RaidType type, std::vector<Member> members)
{
    const auto *level = RaidsDatabases::TryGetRaidLevelInfoByRaidType(type);
    if (!level)
        return Log::Error("RaidsLevelInfo not found!");
    members.resize(std::min(members.size(), MAX_MEMBERS));
    members.front().IsReady = true;
    const auto leader = members.front().Username;
    party = {level, std::move(members), leader};
    opening = {};
    ChatboxManager::Instance().SetupChannel(ChannelId::raid);
    Popups::ShowLocalizedToast("raid", "chat_created_for_raid", {},
                               {.type = TogglableSoftMessagePopupType::party_chat_creation});
    NotifyOfChange();
}

void RaidsLobbyManager::OnLocalPlayerJoined(const AcceptRaidInvitationMessage &message)
{
    ActivityManager::OnStartedByServer(Activity::RaidLobby);
    if (!message.ExistingPlayers || message.ExistingPlayers->empty())
        return Log::Error("The raid party that the player has joined has no members");
    SetParty(message.RaidType, *message.ExistingPlayers);
    OnJoined();
}

void RaidsLobbyManager::OnRemotePlayerJoined(const std::string &username, int maxHealth)
{
    if (!party || party->IsFull() || party->Find(username))
        return Log::Error(username + " cannot join the raid party: it does not exist or is full");
    party->Members.push_back({.Username = username, .MaxHealth = maxHealth});
    Popups::ShowLocalizedToast("raid", "player_joined_raid", {username});
    if (LocalPlayerIsRaidLeader() && party->IsFull() && opening.WasOpened())
        Popups::ShowLocalizedToast("raid", "your_lobby_is_full_and_no_longer_public", {},
                                   {.delaySeconds = 0.5});
    NotifyOfChange();
}

void RaidsLobbyManager::OnPlayerLeft(const LeaveRaidLobbyMessage &message)
{
    const auto username = message.Username.value_or("");
    Log::Info("Player left raid: " + username);
    if (!party)
        return;
    Popups::ShowLocalizedToast("raid", "player_left_raid", {username});
    if (PlayerData::IsOwnName(username)) {
        party.reset();
        ChatboxManager::Instance().RemoveChatChannel(ChannelId::raid);
        NotifyOfChange();
        return OnLeft();
    }
    std::erase_if(party->Members, [&](const Member &member) { return member.Username == username; });
    if (auto *leader = party->Find(message.NewLeader.value_or(""))) {
        party->Leader = leader->Username;
        leader->IsReady = true;
        opening = {}; // The previous leader may have used it recently.
    }
    NotifyOfChange();
}

void RaidsLobbyManager::OnMemberReadyStatusChanged(const std::string &username, bool ready)
{
    auto *member = party ? party->Find(username) : nullptr;
    if (!member)
        return;
    member->IsReady = ready;
    NotifyOfChange();
}

/// Sets all members except the leader to not ready, for the party's next raid.
void RaidsLobbyManager::OnRaidStarted(const StartRaidMessage &message)
{
    if (!party)
        return Log::Error("A raid has begun without a party");
    const auto members = party->Members;
    for (auto &member : party->Members)
        member.IsReady = member.Username == party->Leader;
    NotifyOfChange();
    RaidManager::Instance().StartRaid(
        members, RaidsDatabases::TryGetRaidLevelInfoByRaidType(message.RaidType), message);
}

void RaidsLobbyManager::ToggleReady()
{
    // Ignores a second click, because a second request would remove the mark again.
    if (!Requests::ShowLoadingIfUnanswered<MarkRaidMemberReadyMessage>())
        NetworkClient::SendData(MarkRaidMemberReadyMessage());
}

void RaidsLobbyManager::StartRaid()
{
    NetworkClient::SendData(StartRaidPhaseMessage());
}

void RaidsLobbyManager::Leave()
{
    Popups::Ask("are_you_sure", [] { NetworkClient::SendData(LeaveRaidLobbyMessage()); },
                {.actionKey = "leave_raid_lobby"});
}
