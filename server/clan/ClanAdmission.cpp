#include "server/clan/ClanAdmission.h"

#include <algorithm>

#include "base/Utf8.h"
#include "data/clan/GuildNames.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "server/clan/DailyQuests.h"

using enum GuildActionResponse;

namespace
{
/// Limited, because all applications have to fit into the message that members receive at sign-in.
constexpr size_t MaxApplications = 50;

const GuildInvitation *FindInvitation(const Player &invited, const std::string &clanName)
{
    const auto &invitations = invited.Clan.Invitations;
    const auto found = std::ranges::find(invitations, clanName, &GuildInvitation::GuildName);
    return found == invitations.end() ? nullptr : &*found;
}

/// Removes the invitation. Returns false if there is none.
bool RemoveInvitation(Player &invited, const std::string &clanName)
{
    return std::erase_if(invited.Clan.Invitations,
                         [&](const auto &invitation) { return invitation.GuildName == clanName; }) > 0;
}

/// Returns whether a clan has this name, or one that looks the same.
bool IsTaken(const std::string &clanName, Clans &clans)
{
    const auto looksSame = [appearance = Utf8::AppearanceKey(clanName)](const Clan &clan) {
        return Utf8::AppearanceKey(clan.Name()) == appearance;
    };
    return clans.Find(clanName) || std::ranges::any_of(clans.All(), looksSame);
}

void CheckCanJoinClan(Clans &clans, const Player &player)
{
    if (player.GameMode == GameMode::Ironman)
        throw ClanRequestError(ErrorType::IronmenCantDoThis);
    if (clans.FindByPlayer(player))
        throw ClanRequestError();
}
} // namespace

ClanAdmission::ClanAdmission(Clans &clans, Players &players, GameServer &gameServer)
    : clans(clans), players(players), gameServer(gameServer)
{
    const auto bind = [this](auto handler) { return std::bind_front(handler, this); };
    clans.HandleFromAnyPlayer<CreateGuildMessage>(bind(&ClanAdmission::CreateClan));
    clans.HandleFromAnyPlayer<SendGuildApplicationMessage>(bind(&ClanAdmission::Apply));
    clans.HandleFromAnyPlayer<AcceptGuildInviteMessage>(bind(&ClanAdmission::AcceptInvitation));
    clans.HandleFromAnyPlayer<DeclineGuildInviteMessage>(
        [](Player &invited, const auto &request) { RemoveInvitation(invited, request.GuildName); });
    clans.Handle<SendGuildInviteMessage>(ClanRight::Member, bind(&ClanAdmission::Invite));
    clans.Handle<AcceptGuildApplicationMessage>(ClanRight::Admin, bind(&ClanAdmission::AcceptApplication));
    clans.Handle<DeclineGuildApplicationMessage>(ClanRight::Admin, bind(&ClanAdmission::DeclineApplication));
    clans.Handle<ClearAllGuildApplicationsMessage>(ClanRight::Admin, [&clans](Clan &clan, auto &, auto &) {
        clan.Applications.clear();
        clans.Notify(clan, ClearAllGuildApplicationsMessage());
    });
}

void ClanAdmission::CreateClan(Player &founder, const CreateGuildMessage &request)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    if (const auto error = GuildNames::FindProblem(request.GuildName))
        throw ClanRequestError(*error);
    if (IsTaken(request.GuildName, clans))
        throw ClanRequestError(guild_already_exists);
    if (clans.FindByPlayer(founder) ||
        founder.GetTotalLevel() < settings.TotalLevelRequirementForClanCreation ||
        founder.Gold < settings.GoldCostForClanCreation)
        throw ClanRequestError(guild_creation_requirements_not_met);
    founder.Gold -= settings.GoldCostForClanCreation;
    auto &clan = clans.Add(request.GuildName, founder);
    DailyQuests::SetQuests(clan.Guild);
    clan.AddLogEntry(founder.Username, founder.Username + " founded the clan.");
    gameServer.Notify(founder,
                      CreateGuildMessage{.GuildName = clan.Name(),
                                         .NextQuestGenerationTimestamp = clan.Guild.NextQuestGenerationTime,
                                         .DailySkillingQuests = clan.Guild.DailySkillingQuests,
                                         .DailyCombatQuests = clan.Guild.DailyCombatQuests});
}

void ClanAdmission::Apply(Player &applicant, const SendGuildApplicationMessage &request)
{
    const auto text = request.Message.value_or("");
    CheckCanJoinClan(clans, applicant);
    auto *clan = clans.Find(request.GuildName);
    if (!clan)
        throw ClanRequestError(guild_not_found);
    if (clan->Guild.IsIronmanClan())
        throw ClanRequestError(ErrorType::CantJoinIronmanClan);
    if (!clan->Guild.IsRecruiting)
        throw ClanRequestError(guild_not_recruiting);
    if (clan->IsFull())
        throw ClanRequestError(guild_is_full);
    if (std::ranges::count(clan->Applications, applicant.Username, &GuildApplicationForLogin::ApplicantName))
        throw ClanRequestError(application_already_active);
    if (applicant.GetTotalLevel() < clan->Guild.MinimumTotalLevelRequired ||
        GuildNames::LengthOf(text) > GuildNames::MaxApplicationLength ||
        clan->Applications.size() >= MaxApplications)
        throw ClanRequestError();
    clan->Applications.push_back({applicant.Username, text, applicant.GetTotalLevel()});
    gameServer.Notify(applicant, GuildRequestResultMessage{.MessageType = int(guild_application_sent)});
    clans.NotifyAdmins(*clan, ReceiveGuildApplicationMessage{.PlayerApplying = applicant.Username,
                                                             .Message = text,
                                                             .PlayerTotalLevel = applicant.GetTotalLevel()});
}

void ClanAdmission::Invite(Clan &clan, const Player &inviter, const SendGuildInviteMessage &request)
{
    if (inviter.GameMode == GameMode::Ironman)
        throw ClanRequestError(ErrorType::IronmenCantDoThis);
    auto *invited = players.Find(request.PlayerReceivingInvite);
    if (!invited)
        throw ClanRequestError(ErrorType::PlayerNotFound);
    // While a new player chooses a game mode, the client cannot keep an invitation.
    if (!gameServer.Find(*invited) || invited->MustChooseMode())
        throw ClanRequestError(other_player_is_offline);
    if (clans.FindByPlayer(*invited))
        throw ClanRequestError(invited_player_is_already_in_a_guild);
    if (invited->GameMode == GameMode::Ironman)
        throw ClanRequestError(ErrorType::CantInviteIronmanToClan);
    if (invited->Chat.HasBlocked(inviter.Username))
        throw ClanRequestError(ErrorType::OtherPlayerHasBlockedYou);
    if (clan.IsFull())
        throw ClanRequestError(guild_is_full);
    gameServer.Notify(inviter, GuildRequestResultMessage{.MessageType = int(guild_invitation_sent)});
    if (FindInvitation(*invited, clan.Name()))
        return; // the player would see two invitations, but could accept only one
    invited->Clan.Invitations.push_back({.GuildName = clan.Name(), .Date = GameTime::Now()});
    gameServer.Notify(
        *invited, ReceiveGuildInviteMessage{.PlayerInviting = inviter.Username, .GuildName = clan.Name()});
}

void ClanAdmission::AcceptInvitation(Player &invited, const AcceptGuildInviteMessage &request)
{
    CheckCanJoinClan(clans, invited);
    if (!invited.IsVerified)
        throw ClanRequestError();
    auto *clan = clans.Find(request.GuildName);
    if (!RemoveInvitation(invited, clan ? clan->Name() : request.GuildName) || !clan)
        throw ClanRequestError(invitation_has_expired);
    if (clan->IsFull())
        throw ClanRequestError(guild_is_full);
    clans.Join(*clan, invited);
}

void ClanAdmission::AcceptApplication(Clan &clan, const Player &,
                                      const AcceptGuildApplicationMessage &request)
{
    auto *applicant = players.Find(request.PlayerName);
    if (clan.IsFull())
        throw ClanRequestError(guild_is_full);
    // Rejects an applicant who has become an ironman since applying. One ironman would turn the whole clan
    // into an ironman clan.
    if (!clan.RemoveApplication(request.PlayerName) || !applicant || applicant->GameMode == GameMode::Ironman)
        throw ClanRequestError(application_has_expired, request.PlayerName);
    clans.Join(clan, *applicant);
}

void ClanAdmission::DeclineApplication(Clan &clan, const Player &admin,
                                       const DeclineGuildApplicationMessage &request)
{
    if (clan.RemoveApplication(request.PlayerName))
        clans.Notify(clan, RemoveGuildApplicationMessage{.PlayerName = request.PlayerName}, &admin);
}
