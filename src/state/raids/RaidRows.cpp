#include "state/raids/RaidRows.h"

#include "data/combat/RaidsDatabases.h"
#include "messages/RaidMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// The one who has kicked gets it, and the one who was kicked. The party changes with the next message.
void ReportKick(const ResponseKickRaidGroupMemberMessage &message)
{
    const auto &name = message.MemberUsername;
    const bool isOurs = name == PlayerData::Instance().Username;
    if (!isOurs)
        Popups::HideLoading();
    if (!message.Success)
        return Popups::ShowLocalized("kick_combat_group_member_fail", {name});
    if (isOurs)
        return Popups::ShowLocalized("you_were_kicked_from_group", {}, {.KeepOnTabChange = true});
    PopupManager::Instance().ClosePopupIfActive(HardPopup::RaidPlayerStatsPopup);
    Popups::ShowLocalized("kick_combat_group_member_success", {name});
}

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
    MessageRows::Add<ResponseKickRaidGroupMemberMessage>(ReportKick);
    MessageRows::Add<StartRaidMessage>([](const auto &message) {
        NetworkEvents::OnRaidStarted(message);
        NavigationManager::OnTabChanged(); // closes what was open, so the warning comes after it
        if (PlayerData::Instance().Inventory.IsFull())
            Popups::ShowLocalized("raid_started_inventory_is_full");
    });
}
