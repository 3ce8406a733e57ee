#include "screens/clan/GuildRequests.h"

#include "base/DecimalExtensions.h"
#include "base/Json.h"
#include "base/ProfanityFilter.h"
#include "base/StringUtilities.h"
#include "data/clan/GuildNames.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "screens/clan/GuildLogsPopup.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/account/AccountLimits.h"
#include "state/clan/ClanApplications.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using SettingsDatabase::SharedSettings;

namespace
{
/// Sends a request unless an identical one is unanswered. A second promotion would make a deputy the leader,
/// and a second vault access request would revert the first. Only requests with an entry in
/// `ExpectedResponses` are checked.
template<AnyMessage Message>
void SendInClan(const Message &message)
{
    const auto isIdentical = [sent = ParseJson(ToJson(message))](const Json &earlier) {
        return earlier == sent;
    };
    if (GuildManager::FindOurGuild() && !Requests::ShowLoadingIfUnanswered(Message::Type, isIdentical))
        NetworkClient::SendData(message);
}

void ConfirmInClan(std::string_view name, std::string_view key, const auto &message)
{
    Popups::Ask(key, [message] { SendInClan(message); }, {.actionKey = std::string(name), .dangerous = true});
}

int DaysUntilClaim(GuildRank rank)
{
    return rank == GuildRank::deputy
               ? SharedSettings().LeaderInactiveDaysUntilDeputyCanClaimLeadership
               : SharedSettings().LeaderInactiveDaysUntilRegularMemberCanClaimLeadership;
}

/// Returns true if the clan has a leader who has been offline for at least this number of days.
bool LeaderIsOfflineForDays(int days)
{
    const auto *leader = GuildManager::GetOurGuild().TryGetPlayerWithRank(GuildRank::leader);
    return leader && !leader->second.IsOnline &&
           GameTime::Now() - leader->second.LogoutTime >= std::chrono::days(days);
}

void Accept(const std::string &applicant)
{
    // The application stays in the list until the applicant has joined.
    SendInClan(AcceptGuildApplicationMessage{.PlayerName = applicant});
}

void Decline(const std::string &applicant)
{
    if (!GuildManager::FindOurGuild())
        return;
    NetworkClient::SendData(DeclineGuildApplicationMessage{.PlayerName = applicant});
    ClanApplications::Instance().Remove(applicant);
    Popups::ShowLocalizedToast("guild_update", "application_declined", {applicant});
}
} // namespace

void GuildRequests::Create(const std::string &clanName)
{
    const auto &player = PlayerData::Instance();
    const int level = SharedSettings().TotalLevelRequirementForClanCreation;
    const int cost = SharedSettings().GoldCostForClanCreation;
    if (player.Skills.GetTotalLevel() < level)
        return Popups::ShowError("total_level_requirement_not_met_clan_creation", {level});
    if (player.Inventory.Gold() < cost)
        return Popups::ShowError("not_enough_gold_to_create_clan", {DecimalExtensions::ToKMB(cost)});
    if (const auto problem = GuildNames::FindProblem(clanName))
        return Popups::ShowError(EnumName(*problem),
                                 {SharedSettings().GuildMinCharacters, SharedSettings().GuildMaxCharacters});
    if (ProfanityFilter::ContainsProfanity(clanName))
        return Popups::ShowError("clan_failed_bwf_check");
    Popups::Ask("create_guild_are_you_sure", {clanName},
                [clanName] {
                    if (!GuildManager::FindOurGuild())
                        NetworkClient::SendData(CreateGuildMessage{.GuildName = clanName});
                },
                {.actionKey = "create_clan"});
}

void GuildRequests::OpenRecruitmentPage(const std::string &clanName)
{
    if (clanName.empty() || !StringUtilities::IsAlphaNumeric(clanName))
        return Popups::ShowLocalized("invalid_clan_name");
    ClanRecruitmentResultPopup::LoadAndOpen(clanName);
}

bool GuildRequests::ShowErrorIfCannotApply(const std::string &clanName, int minimumTotalLevel)
{
    if (AccountLimits::RejectIfIronman())
        return true;
    const bool isInAClan = GuildManager::FindOurGuild();
    if (!isInAClan && PlayerData::Instance().Skills.GetTotalLevel() >= minimumTotalLevel)
        return false;
    if (isInAClan)
        Popups::ShowError("you_are_already_in_a_clan");
    else
        Popups::ShowError("total_level_not_high_enough_to_apply", {clanName, minimumTotalLevel});
    return true;
}

void GuildRequests::Invite(const std::string &username)
{
    if (AccountLimits::RejectIfIronman())
        return;
    if (username.empty() || PlayerData::IsOwnNameAsTyped(username))
        return Popups::ShowLocalized("invalid_username");
    SendInClan(SendGuildInviteMessage{.PlayerReceivingInvite = username});
}

void GuildRequests::Leave()
{
    if (GuildManager::OurRank() != GuildRank::leader)
        return ConfirmInClan("leave_clan", "are_you_sure", LeaveGuildMessage());
    // A second request can delete the clan immediately. The popup says what is lost with it.
    if (GuildManager::Instance().DeletionIsRunning)
        return ViewDeletion();
    const bool isAlone = GuildManager::GetOurGuild().AllMembers.Size() == 1;
    ConfirmInClan("leave_clan", isAlone ? "are_you_sure" : "delete_clan_pass_on_leadership_info",
                  DeleteGuildMessage());
}

void GuildRequests::Delete()
{
    SendInClan(DeleteGuildMessage());
}

void GuildRequests::AbortDeletion()
{
    SendInClan(AbortGuildDeletionMessage());
}

void GuildRequests::ViewDeletion()
{
    SendInClan(DeleteGuildMessage{.ViewingDeletionState = true});
}

void GuildRequests::Promote(const std::string &username)
{
    SendInClan(PromoteGuildMemberMessage{.PlayerName = username});
}

void GuildRequests::Demote(const std::string &username)
{
    SendInClan(DemoteGuildMemberMessage{.PlayerName = username});
}

void GuildRequests::Kick(const std::string &username)
{
    SendInClan(KickGuildMemberMessage{.Username = username});
}

void GuildRequests::ToggleVaultAccess(const std::string &username)
{
    SendInClan(UpdateGuildVaultAccessMessage{.Username = username});
}

void GuildRequests::AnswerApplication(const std::string &applicant)
{
    Popups::Ask("accept_or_decline_application", {applicant}, [applicant] { Accept(applicant); },
                {.actionKey = "accept",
                 .declineAction = [applicant] { Decline(applicant); },
                 .acceptText = Markup::Localized("accept"),
                 .declineText = Markup::Localized("decline"),
                 .askedByOtherPlayer = true});
}

void GuildRequests::ClearAllApplications()
{
    if (GuildManager::PlayerIsAdmin())
        ConfirmInClan("clear_all", "are_you_sure", ClearAllGuildApplicationsMessage());
}

void GuildRequests::ViewLogs()
{
    if (GuildManager::PlayerIsAdmin())
        GuildLogsPopup::LoadAndOpen();
}

bool GuildRequests::CanClaimLeadership()
{
    const auto rank = GuildManager::OurRank();
    return rank && rank != GuildRank::leader && LeaderIsOfflineForDays(DaysUntilClaim(*rank));
}

void GuildRequests::ClaimLeadership()
{
    SendInClan(AttemptToClaimGuildLeadershipMessage());
}

void GuildRequests::ClaimLeadershipAsDeputy()
{
    if (GuildManager::OurRank() != GuildRank::deputy)
        return;
    const int days = DaysUntilClaim(GuildRank::deputy);
    if (GuildManager::GetOurGuild().TryGetPlayerWithRank(GuildRank::leader) && !LeaderIsOfflineForDays(days))
        return Popups::ShowError("claim_leadership_time_not_passed", {days});
    ClaimLeadership();
}
