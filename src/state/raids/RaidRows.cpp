#include "state/raids/RaidRows.h"

#include "data/raids/RaidsDatabases.h"
#include "messages/RaidMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/party/KickReport.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/Popups.h"

namespace
{
void FollowJoining()
{
    MessageRows::Add<AcceptRaidInvitationMessage>([](const auto &message) {
        NetworkEvents::OnLocalPlayerJoinedRaid(message);
        PopupManager::Instance().ClosePopupIfActive(HardPopup::OpenLobbiesPopup);
        if (message.ExistingPlayers && !message.ExistingPlayers->empty())
            Popups::ShowLocalizedToast("raid", "you_joined_a_raid",
                                       {message.ExistingPlayers->front().Username});
    });
    MessageRows::Add<RaidsLobbyCreationFailedMessage>([](const auto &) {
        if (const auto *level = RaidsDatabases::RaidsInfos.Find("raids_level_1"))
            Popups::ShowLocalized("raids_lobby_join_failed", {(*level)->RequiredBossKillsForEntry});
        else
            Log::Error("RaidsLevelInfo not found!");
    });
    MessageRows::Add<ApplicationToRaidLobbyFailedMessage>(
        [](const auto &) { Popups::ShowLocalized("application_to_party_fail"); });
    MessageRows::Add<ApplicationToRaidLobbySuccessMessage>(
        [](const auto &) { Popups::ShowLocalized("application_to_party_success"); });
}
} // namespace

void RegisterRaidRows()
{
    FollowJoining();
    // The party changes with the next message.
    MessageRows::Add<ResponseKickRaidGroupMemberMessage>([](const auto &message) {
        ReportKick(message.MemberUsername, message.Success, HardPopup::RaidPlayerStatsPopup);
    });
    MessageRows::Add<StartRaidMessage>([](const auto &message) {
        NetworkEvents::OnRaidStarted(message);
        NavigationManager::OnTabChanged(); // closes what was open, so the warning comes after it
        if (PlayerData::Instance().Inventory.IsFull())
            Popups::ShowLocalized("raid_started_inventory_is_full");
    });
}
