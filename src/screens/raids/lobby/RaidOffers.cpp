/*
 * Turns raid invitations and open lobbies into rows for two generic party popups. Each row carries
 * its own callbacks, so the popups need no knowledge of raids. Invitations are read from
 * `RaidInvitationManager` by a function that the popup receives together with the change event,
 * while the open lobbies are a fixed list built once from the server's message. Accepting or
 * declining goes to the invitation manager; applying goes through `ActivityManager`, which is
 * handed the code that sends the message.
 */
#include "screens/raids/lobby/RaidOffers.h"

#include <algorithm>

#include "data/raids/RaidsDatabases.h"
#include "messages/RaidMessages.h"
#include "screens/party/GroupInvitationsPopup.h"
#include "screens/party/OpenLobbiesPopup.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"
#include "state/raids/RaidInvitationManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
/// Returns an entry for the list of invitations. `Accept` first closes the list, which would otherwise cover
/// the lobby or an error.
PartyInvitation Describe(const std::string &inviter, const RaidsLevelInfo &level)
{
    // Both callbacks capture by value. They therefore own a copy of the inviter's name and do not
    // depend on the manager's map, whose entry may be gone by the time a button is clicked.
    return {.Text =
                Markup::Localized("raid_invition_from_player", {inviter, Markup::Localized(level.LevelId)}),
            .Picture = "Raids/" + level.LevelId,
            .Accept =
                [=] {
                    PopupManager::Instance().ClosePopupIfActive(HardPopup::GroupInvitationsPopup);
                    RaidInvitationManager::Instance().AcceptInvitation(inviter);
                },
            .Decline = [=] { RaidInvitationManager::Instance().DeclineInvitation(inviter); }};
}

std::vector<PartyInvitation> ReadInvitations()
{
    std::vector<PartyInvitation> list;
    // Yields an empty list when there is no manager, instead of calling `Instance()`.
    if (RaidInvitationManager::Exists())
        for (const auto &[inviter, type] : RaidInvitationManager::Instance().InvitationsByPlayersToRaids()) {
            // An invitation whose raid type has no level record is logged and left out; the others
            // are still listed.
            if (const auto *level = RaidsDatabases::TryGetRaidLevelInfoByRaidType(type))
                list.push_back(Describe(inviter, *level));
            else
                Log::Error("Level info not found for " + EnumName(type));
        }
    return list;
}

// The result of `ActivityManager::Apply` is passed on unchanged to the row's `Apply` callback.
bool Apply(const std::string &leader)
{
    return ActivityManager::Apply(Activity::RaidLobby, [&] {
        Log::Info("Applying to " + leader + "'s raid lobby");
        NetworkClient::SendData(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = leader});
    });
}
} // namespace

void RaidOffers::OpenGroupInvitationsPopup()
{
    if (!RaidInvitationManager::Instance().InvitationsByPlayersToRaids().IsEmpty())
        Popups::Open<GroupInvitationsPopup>(ReadInvitations, RaidInvitationManager::OnChanged);
}

void RaidOffers::SetupOpenRaidLobbies(std::vector<OpenRaidLobby> lobbies, RaidType raidType)
{
    // Sorts by ascending age in minutes. Ages 7, 2, 2 become 2, 2, 7, and the stable sort keeps
    // the two equal ones in the order received.
    std::ranges::stable_sort(lobbies, {}, &OpenRaidLobby::LastBroadcastMinutesAgo);
    // May be null. The lobbies are listed even then, because only the picture depends on the
    // record.
    const auto *level = RaidsDatabases::TryGetRaidLevelInfoByRaidType(raidType);
    std::vector<OpenLobby> rows;
    for (const auto &lobby : lobbies)
        rows.push_back(
            {.Text = Markup::Localized("open_raid_lobby_entry_text",
                                       {lobby.LeaderUsername, lobby.Members, RaidsLobbyManager::MAX_MEMBERS,
                                        lobby.LastBroadcastMinutesAgo}),
             .Picture = level ? "Raids/" + level->LevelId : "",
             .Apply = [leader = lobby.LeaderUsername] { return Apply(leader); }});
    Popups::Open<OpenLobbiesPopup>(Markup::Localized(raidType == RaidType::GuardiansOfTheCitadel
                                                         ? "open_gotc_lobbies"
                                                         : "open_rotg_lobbies"),
                                   rows);
}
