#include "session/ServerErrors.h"

#include <unordered_map>

#include "base/Log.h"
#include "data/loading/FullReadonlyDatabase.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "engine/Scenes.h"
#include "engine/WebLink.h"
#include "messages/MessageType.h"
#include "session/MessageHandlers.h"
#include "session/NetworkClient.h"
#include "session/SessionHandlers.h"
#include "session/UpdateAvailablePopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
constexpr auto NotTester =
    "This account is not on the list of testers. Please ask Maren, who keeps the list, to add its name.";

/// The message that the player sees for an error code of the server.
struct ErrorText {
    const char *key;
    Popups::MessageOptions options = {};
};
constexpr Popups::MessageOptions HidesPopupOnTop{.HidePopupOnTop = true};
constexpr Popups::MessageOptions StaysOnTabChange{.HidePopupOnTop = true, .KeepOnTabChange = true};

const std::unordered_map<ErrorType, ErrorText> errorTexts{
    {ErrorType::OtherPlayerOffline, {"other_player_is_offline"}},
    {ErrorType::OtherPlayerInventoryFull, {"other_player_inventory_is_full"}},
    {ErrorType::UnknownError, {"operation_couldnt_be_completed"}},
    {ErrorType::NotWhiteListed, {"player_not_whitelisted"}},
    {ErrorType::OtherPlayerIsBusy, {"other_player_is_busy"}},
    {ErrorType::GroupIsFull, {"party_is_full"}},
    {ErrorType::CantDoThatWhileInRaid, {"cant_do_that_while_in_raid"}},
    {ErrorType::CantSendItemToIronman, {"cant_send_item_to_ironman", HidesPopupOnTop}},
    {ErrorType::CantInviteIronmanToClan, {"cant_invite_ironman_to_clan", HidesPopupOnTop}},
    {ErrorType::CantInviteIronmanToParty, {"cant_invite_ironman_to_party", HidesPopupOnTop}},
    {ErrorType::IronmenCantDoThis, {"cant_do_that_in_ironman", HidesPopupOnTop}},
    {ErrorType::CantJoinIronmanClan, {"cant_join_ironman_clan", HidesPopupOnTop}},
    {ErrorType::EventIsCurrentlyRunning, {"event_is_already_running", HidesPopupOnTop}},
    {ErrorType::NoGuildMembersAvailable, {"no_online_guild_members", HidesPopupOnTop}},
    {ErrorType::EventOnCooldown, {"event_is_on_cooldown", HidesPopupOnTop}},
    {ErrorType::DailyEventsAlreadyCompleted, {"daily_events_already_completed"}},
    {ErrorType::NeedToLeaveGuildEventToDoThis, {"cant_do_that_while_in_clan_event", HidesPopupOnTop}},
    {ErrorType::PlayerCantReceiveItemsRightNow,
     {"other_player_cant_receive_items_right_now", HidesPopupOnTop}},
    {ErrorType::LoadoutIsEmpty, {"loadout_is_empty", HidesPopupOnTop}},
    {ErrorType::LoadoutAlreadyEquipped, {"loadout_already_equipped", HidesPopupOnTop}},
    {ErrorType::InventoryTooFullToEquipLoadout, {"inventory_too_full_to_equip_loadout", StaysOnTabChange}},
    {ErrorType::InventoryTooFull, {"inventory_is_full2", StaysOnTabChange}},
    {ErrorType::LoadoutNameTaken, {"loadout_name_taken", StaysOnTabChange}},
    {ErrorType::ClanVaultFull, {"vault_is_full", StaysOnTabChange}},
    {ErrorType::ApplicationExpired, {"application_has_expired"}},
    {ErrorType::FeatureIsDisabled, {"feature_is_disabled"}},
    {ErrorType::GenericFailure, {"operation_couldnt_be_completed"}},
    {ErrorType::TooManyItemsSentToPlayer, {"too_many_items_sent_to_player"}},
    {ErrorType::PlayerHasTooManyItemsInRetrievalService, {"player_has_too_many_items_in_retrieval"}},
    {ErrorType::PlayerNotFound, {"player_not_found_by_username"}},
    {ErrorType::OtherPlayerHasBlockedYou, {"player_has_blocked_you"}},
    {ErrorType::ActionWouldPutPlayerAboveItemLimit, {"doing_that_would_put_you_over_the_item_limit"}},
    {ErrorType::DailyExperienceCapReached, {"daily_experience_cap_reached"}},
    {ErrorType::NameTaken, {"that_name_is_taken"}},
    {ErrorType::PlayerAlreadyBlocked, {"player_already_blocked"}},
    {ErrorType::PlayerNotBlocked, {"player_not_blocked"}},
    {ErrorType::OtherPlayerNeedsToBeRegistered, {"other_player_needs_to_be_registered"}},
    {ErrorType::RequestFailedToProcess, {"request_couldnt_be_processed_try_again"}},
};

std::string DescribeInventoryMismatch()
{
    return "You were disconnected because your inventory was no longer the same as on the server. A bug in "
           "the game, a slow server or an attempt to cheat can cause this.<br><br>If you think that it was a "
           "bug, please report it on our Discord server or write to " +
           WebLink::AddressOf(&DeploymentInfo::SupportEmail) +
           ". Tell us as much as you can about what happened.";
}

void EndSession(std::string_view reason)
{
    NetworkClient::Disconnect(std::string(reason), true, true);
}

void ShowLoginProgress()
{
    Popups::Prepare<LoadingPopup>().Initialize(GetLocalizedValue("logging_in"), false);
}

/// Signs in again and disconnects the other client that uses this account. Shows the loading popup, which
/// also handles a timeout.
void DisconnectOtherClient()
{
    ShowLoginProgress();
    NetworkClient::SendSessionTicket(true);
}

void ConfirmDisconnectingOtherClient()
{
    Popups::Ask("already_logged_in", DisconnectOtherClient,
                {.actionKey = "sign_in",
                 .declineAction = [] { NetworkClient::Disconnect({}, true, true); },
                 .canCloseFromBackgroundClicks = false});
}

Routine<> CheckBuild()
{
    ShowLoginProgress();
    auto reason = "client_build_ahead_of_server_info";
    try {
        if (co_await UpdateAvailablePopup::EndSessionAndOpenIfNeeded())
            co_return;
        Log::Error("Build number is up to date with configs. Most likely the server is lagging behind.");
    } catch (const std::exception &error) {
        Log::Error(std::string("Unable to force update: ") + error.what());
        reason = "server_unresponsive";
    }
    EndSession(GetLocalizedValue(reason));
}

Routine<bool> LoadGameData()
{
    try {
        co_return co_await FullReadonlyDatabase::InitializeReadonlyDatabases(true);
    } catch (const std::exception &error) {
        Log::Error(error.what());
        co_return false;
    }
}

Routine<> RestoreGameData()
{
    const auto rejectedVersion = FullReadonlyDatabase::LoadedVersion();
    Log::Info("Config mismatch with server. Downloading new ones from databases.");
    NetworkClient::OnBeginRestoringConfigMatch();
    const bool loaded = co_await LoadGameData();
    const auto version = FullReadonlyDatabase::LoadedVersion();
    if (!loaded || version == rejectedVersion) {
        // Gives up, because the server would reject the same data again, and the client would retry
        // endlessly.
        EndSession(GetLocalizedValue("failed_to_fetch_databases"));
        co_return;
    }
    NetworkClient::OnConfigVersionMatchRestored();
    Log::Info("New config version: " + std::to_string(version.value()));
    Log::Info("Config restoration complete. Trying to log in again");
    NetworkClient::SetupClient();
}

void ShowTimeUntilTomorrow()
{
    const auto now = GameTime::Now();
    const auto remaining =
        LocalizationManager::GetLocalizedTimerWithTwoValues(now, now.Date() + std::chrono::days(1));
    Popups::ShowError("cant_join_guild_event_because_of_guild_change", {remaining}, HidesPopupOnTop);
}

/// Returns whether an error has to end the sign-in. While the player enters a two-factor code, it does not.
bool ErrorEndsSignIn()
{
    return NetworkClient::IsSigningIn &&
           !PopupManager::Instance().PopupIsActive(HardPopup::RequestTwoFactorAuthenticationCodePopup);
}

void ShowErrorMessage(const ErrorMessage &message)
{
    if (ErrorEndsSignIn())
        NetworkClient::Disconnect({}, true, true);
    const auto errorText = errorTexts.find(message.Error);
    if (errorText != errorTexts.end()) {
        Popups::ShowError(errorText->second.key, {}, errorText->second.options);
        return;
    }
    // Codes after the last known one come from a newer server, and may be notifications instead of errors.
    if (message.Error > ErrorType::RequestFailedToProcess && !message.LocKey.empty())
        return Popups::ShowLocalized(message.LocKey, {}, {.KeepOnTabChange = true});
    // The server may also specify the text for a failed purchase.
    const auto defaultKey = message.Error == ErrorType::ShopPurchaseFailed ? "purchase_failed_server"
                                                                           : "operation_couldnt_be_completed";
    Popups::ShowError(message.LocKey.empty() ? defaultKey : message.LocKey, {}, StaysOnTabChange);
}

void HandleError(const Json &json)
{
    Popups::HideLoading();
    const auto message = FromJson<ErrorMessage>(json);
    ServerErrors::OnReceived(message.Error);
    const auto &popups = PopupManager::Instance();
    switch (message.Error) {
    case ErrorType::AlreadyLoggedIn:
        if (Scenes::ActiveScene() == "Game") // the player has already confirmed this on the other device
            return EndSession(GetLocalizedValue("signed_in_elsewhere"));
        return ConfirmDisconnectingOtherClient();
    case ErrorType::OutdatedClient:
        return NetworkClient::ContinueWithoutConnection(CheckBuild());
    case ErrorType::ConfigMismatch:
        return NetworkClient::ContinueWithoutConnection(RestoreGameData());
    case ErrorType::UpdateInProgress:
        Log::Info("Update in progress. Disconnecting.");
        return EndSession(GetLocalizedValue("client_build_ahead_of_server_info"));
    case ErrorType::InventoryMismatch:
        return EndSession(DescribeInventoryMismatch());
    case ErrorType::TooManyLogins:
        return EndSession(GetLocalizedValue("too_many_logged_in_clients"));
    case ErrorType::DailyLoginLimitReached:
        return EndSession(GetLocalizedValue("daily_login_limit_reached"));
    case ErrorType::NotTester:
        return EndSession(NotTester);
    case ErrorType::InvitationExpired:
        return NetworkClient::OnAttemptedToAcceptExpiredRaidInvitation();
    case ErrorType::CantJoinGuildEventBecauseOfGuildSwitch:
        return ShowTimeUntilTomorrow();
    case ErrorType::GenericSuccess:
        return Popups::ShowMessage("Operation was successful", {.Kind = MessageKind::Success});
    case ErrorType::LoadoutSaveSuccess:
        Popups::ShowSuccess("loadout_save_successful");
        return NetworkClient::OnLoadoutSaveSuccessful();
    case ErrorType::EventOnCooldown:
    case ErrorType::DailyEventsAlreadyCompleted:
    case ErrorType::OtherPlayerNeedsToBeRegistered: // must not replace the message that the clan was invited
        if (!popups.PopupIsActive(HardPopup::GenericPopup) &&
            !popups.PopupIsActive(HardPopup::MinigameEndedPopup))
            ShowErrorMessage(message);
        return;
    default:
        ShowErrorMessage(message);
    }
}
} // namespace

void RegisterErrorHandler()
{
    MessageHandlers::Add(MessageType::ErrorMessage, HandleError);
}
