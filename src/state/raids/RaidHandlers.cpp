#include "state/RegisterMessageHandlers.h"

#include "data/raids/RaidsDatabases.h"
#include "messages/RaidMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/party/KickReport.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

using MessageHandlers::AddEvent;

namespace
{
void RegisterJoinHandlers()
{
    MessageHandlers::Add<AcceptRaidInvitationMessage>([](const auto &message) {
        NetworkEvents::OnLocalPlayerJoinedRaid(message);
        PopupManager::Instance().ClosePopupIfActive(HardPopup::OpenLobbiesPopup);
        if (message.ExistingPlayers && !message.ExistingPlayers->empty())
            Popups::ShowLocalizedToast("raid", "you_joined_a_raid",
                                       {message.ExistingPlayers->front().Username});
    });
    MessageHandlers::Add<RaidsLobbyCreationFailedMessage>([](const auto &) {
        if (const auto *level = RaidsDatabases::RaidsInfos.Find("raids_level_1"))
            Popups::ShowError("raids_lobby_join_failed", {(*level)->RequiredBossKillsForEntry});
        else
            Log::Error("RaidsLevelInfo not found!");
    });
    MessageHandlers::Add<ApplicationToRaidLobbyFailedMessage>(
        [](const auto &) { Popups::ShowError("application_to_party_fail"); });
    MessageHandlers::Add<ApplicationToRaidLobbySuccessMessage>(
        [](const auto &) { Popups::ShowSuccess("application_to_party_success"); });
}

void RegisterPartyEvents()
{
    AddEvent(NetworkEvents::OnRaidLobbyCreated, &CreateRaidsLobbyMessage::RaidType);
    AddEvent(NetworkEvents::OnPlayerInvitedToRaids, &InvitePlayerToRaidsMessage::Username,
             &InvitePlayerToRaidsMessage::RaidType);
    AddEvent(NetworkEvents::RaidsOnPlayerReadyStatusChanged, &MarkRaidMemberReadyMessage::Username,
             &MarkRaidMemberReadyMessage::Ready);
    AddEvent(NetworkEvents::OnPlayerLeftRaidsLobby);
    AddEvent(NetworkEvents::OnRemotePlayerJoinedRaid, &PlayerJoinedRaidMessage::Username,
             &PlayerJoinedRaidMessage::MaxHealth);
    AddEvent(NetworkEvents::OnRaidLobbyApplicationReceived);
    AddEvent(NetworkEvents::OnRaidPlayerStatsReceived);
    MessageHandlers::AddResponseHandler<ReceiveOpenReckoningOfTheGodsLobbiesMessage>(
        [](const auto &lobbies) { NetworkEvents::OnOpenRaidLobbiesReceived(lobbies); });
}

void RegisterPreparationEvents()
{
    AddEvent(NetworkEvents::OnRaidPlayerEquippedItem);
    AddEvent(NetworkEvents::OnRaidPlayerUnEquippedItem);
    AddEvent(NetworkEvents::OnRaidAddLootToVault, &RaidAddLootToVaultMessage::ItemId,
             &RaidAddLootToVaultMessage::Amount, &RaidAddLootToVaultMessage::PlayerId);
    AddEvent(NetworkEvents::OnRaidPlayerStartedPrepActivity);
    AddEvent(NetworkEvents::OnRaidPlayerEndedPrepActivity, &RaidPlayerEndedPrepActivityMessage::Username);
    AddEvent(NetworkEvents::OnRaidPlayerFailedToStartTask);
    AddEvent(NetworkEvents::OnRaidPlayerResourcesForTaskRanOut);
    AddEvent(NetworkEvents::OnRaidAddAndRemoveItemFromVault,
             &RaidAddAndRemoveItemFromVaultMessage::ItemIdToAdd,
             &RaidAddAndRemoveItemFromVaultMessage::AmountToAdd,
             &RaidAddAndRemoveItemFromVaultMessage::ItemsToRemove,
             &RaidAddAndRemoveItemFromVaultMessage::PlayerId);
    AddEvent(NetworkEvents::OnRaidPlayerCompletedTask, &RaidPlayerCompletedTaskMessage::TaskType,
             &RaidPlayerCompletedTaskMessage::TaskId, &RaidPlayerCompletedTaskMessage::AmountToGive);
    AddEvent(NetworkEvents::OnRaidPlayerRefinedWeapon, &RaidPlayerRefinedWeaponMessage::PlayerUsername,
             &RaidPlayerRefinedWeaponMessage::RefinedItemId, &RaidPlayerRefinedWeaponMessage::GemstoneItemId);
    AddEvent(NetworkEvents::OnRaidPlayerCompletedTaskWithCosts,
             &RaidPlayerCompletedTasWithCostsMessage::TaskType,
             &RaidPlayerCompletedTasWithCostsMessage::TaskId,
             &RaidPlayerCompletedTasWithCostsMessage::AmountToGive,
             &RaidPlayerCompletedTasWithCostsMessage::AmountToTake);
}

void RegisterRaidEvents()
{
    AddEvent(NetworkEvents::OnRaidPhaseStarted, &StartRaidPhaseMessage::Phase);
    AddEvent<RaidPartyDefeatedMessage>(NetworkEvents::OnRaidPartyDefeated);
    AddEvent(NetworkEvents::OnRaidCombatStarted);
    AddEvent(NetworkEvents::OnRaidEnemyAttackedPlayers);
    AddEvent(NetworkEvents::OnRaidPlayerAttackedEnemy);
    AddEvent(NetworkEvents::OnRaidEnded);
    AddEvent(NetworkEvents::OnRaidCitadelHitEnemy);
    AddEvent(NetworkEvents::OnEnemiesHitCitadel);
}
} // namespace

void RegisterRaidHandlers()
{
    RegisterJoinHandlers();
    RegisterPartyEvents();
    RegisterPreparationEvents();
    RegisterRaidEvents();
    // Only shows the result. The server removes the member with the next message.
    MessageHandlers::AddResponseHandler<ResponseKickRaidGroupMemberMessage>([](const auto &message) {
        ReportKick(message.MemberUsername, message.Success, HardPopup::RaidPlayerStatsPopup);
    });
    MessageHandlers::Add<StartRaidMessage>([](const auto &message) {
        NetworkEvents::OnRaidStarted(message);
        PopupManager::Instance().HideForNewPage(); // First, because it would hide the warning.
        if (PlayerData::Instance().Inventory.IsFull())
            Popups::ShowLocalized("raid_started_inventory_is_full");
    });
}
