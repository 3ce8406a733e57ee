#include "state/RegisterMessageHandlers.h"

#include "data/settings/SettingsDatabase.h"
#include "messages/ClanEventMessages.h"
#include "messages/ClanMessages.h"
#include "messages/ItemMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using MessageHandlers::Add;
using MessageHandlers::AddEvent;
using MessageHandlers::AddResponseHandler;

namespace
{
/// Closes all popups if the local player has sent the request. All clan members receive the response, but
/// their popups stay open.
void ClosePopupsIfSender(const std::optional<std::string> &username)
{
    if (PlayerData::IsOwnName(username))
        Popups::CloseAll();
}

void RegisterMemberEvents()
{
    AddEvent(NetworkEvents::OnGuildApplicationReceived);
    AddEvent(NetworkEvents::OnGuildInviteReceived);
    AddEvent(NetworkEvents::OnPlayerJoinedGuild);
    AddEvent(NetworkEvents::OnGuildMemberLoggedIn, &GuildMemberLoggedInMessage::GuildMemberName);
    AddEvent(NetworkEvents::OnGuildMemberLoggedOut, &GuildMemberLoggedOutMessage::GuildMemberName);
    AddEvent(NetworkEvents::OnRemoveGuildApplication, &RemoveGuildApplicationMessage::PlayerName);
    AddEvent(NetworkEvents::OnRemoveGuildInvitation, &RemoveGuildInvitationMessage::GuildName);
    AddEvent(NetworkEvents::OnPlayerLeftGuild, &PlayerLeftGuildMessage::PlayerName);
    AddEvent(NetworkEvents::OnGuildMemberKicked, &GuildMemberKickedMessage::PlayerName);
    AddEvent(NetworkEvents::OnGuildMemberPromoted);
    AddEvent(NetworkEvents::OnGuildMemberDemoted, &GuildMemberDemotedMessage::PlayerName);
    AddEvent(NetworkEvents::OnGuildMemberProfileReceived);
    AddEvent(NetworkEvents::OnMemberVaultAccessUpdated);
    AddEvent(NetworkEvents::OnLeaderLeftGuild);
    AddEvent<ClearAllGuildApplicationsMessage>(NetworkEvents::OnGuildApplicationsCleared);
    AddEvent(NetworkEvents::OnGuildLeadershipChanged);
}

void RegisterClanEvents()
{
    AddEvent(NetworkEvents::OnGuildCreated);
    AddEvent<GuildDeletedMessage>(NetworkEvents::OnGuildDeleted);
    AddEvent(NetworkEvents::OnGuildStateReceived);
    AddEvent(NetworkEvents::OnGuildHousePurchased);
    AddEvent(NetworkEvents::OnDailySkillingQuestProgressed);
    AddEvent(NetworkEvents::OnDailyQuestUpdated);
    AddEvent(NetworkEvents::OnDailyCombatQuestProgressed);
    AddResponseHandler<GuildBulletinBoardInfoMessage>(
        [](const auto &board) { NetworkEvents::OnClanBulletinBoardInfoReceived(board); });
    AddEvent(NetworkEvents::OnGuildRecruitmentStateUpdated);
    AddEvent(NetworkEvents::OnGuildCategoryUpdated);
    AddEvent(NetworkEvents::OnGuildPrimaryLanguageUpdated);
    AddEvent(NetworkEvents::OnGuildRecruitmentMessageUpdated);
    AddEvent(NetworkEvents::OnGuildTotalLevelRequirementUpdated);
    AddEvent<AbortGuildDeletionMessage>(NetworkEvents::OnGuildDeletionAborted);
    AddEvent(NetworkEvents::OnReceiveClanPvmStats, &RequestClanPvmStats::Stats);
    AddEvent(NetworkEvents::OnGuildDeletionResponseReceived);
}
} // namespace

void RegisterClanHandlers()
{
    RegisterMemberEvents();
    RegisterClanEvents();
    Add<GuildRequestResultMessage>([](const auto &message) {
        const auto response = GuildActionResponse(message.MessageType);
        const auto &settings = SettingsDatabase::SharedSettings(); // Two of the texts mention these limits.
        const auto kind = response == GuildActionResponse::guild_invitation_sent    ? MessageKind::Invitation
                          : response == GuildActionResponse::guild_application_sent ? MessageKind::Success
                                                                                    : MessageKind::Refusal;
        Popups::ShowLocalized(EnumName(response), {settings.GuildMinCharacters, settings.GuildMaxCharacters},
                              {.Kind = kind});
        NetworkEvents::OnGuildActionResponseReceived(message.AssociatedPlayer, response);
    });
    Add<SendItemToGuildMessage>([](const auto &message) {
        ClosePopupsIfSender(message.Username);
        NetworkEvents::OnItemSentToGuildVault(message);
    });
    Add<WithdrawItemFromGuildMessage>([](const auto &message) {
        ClosePopupsIfSender(message.Username);
        NetworkEvents::OnItemWithdrawnFromGuildVault(message);
    });
    Add<ClanUpgradePurchasedMessage>([](const auto &message) {
        GuildManager::GetOurGuild().AddUnlockedUpgrade(message.Upgrade);
        Popups::ShowLocalizedToast("clan", "clan_upgrade_purchased",
                                   {Markup::Localized(EnumName(message.Upgrade))},
                                   {.customAnimationTime = 60});
        NetworkEvents::OnGuildPurchasedUpgrade(message);
    });
    AddResponseHandler<GuildBulletinBoardEditResponseMessage>([](const auto &message) {
        Popups::ShowLocalized(
            message.Success ? "clan_bulletin_board_edit_success" : "clan_bulletin_board_edit_failed", {},
            {.HidePopupOnTop = true, .Kind = message.Success ? MessageKind::Success : MessageKind::Refusal});
    });
    AddResponseHandler<GuildRequestRecruitmentMessageMessage>([](const auto &message) {
        // Checks for a clan first, because the player may have left it since sending the request.
        if (auto *guild = GuildManager::FindOurGuild())
            guild->RecruitmentMessage = message.RecruitmentMessage.value_or("");
        NetworkEvents::OnGuildRecruitmentMessageReceived();
    });
    AddResponseHandler<GuildVaultMessage>([](const auto &message) {
        GuildManager::GetOurGuild().Vault.SetupItems(message.Vault);
        NetworkEvents::OnGuildVaultInfoReceived(message);
    });
}
