#include "server/clan/ClanNotices.h"

#include <memory>
#include <set>

#include "data/clan/GuildNames.h"
#include "data/clan/LanguageManager.h"
#include "messages/ClanMessages.h"

namespace
{
void Require(bool isSound)
{
    if (!isSound)
        throw ClanRequestError();
}

/// Handles the change of a setting, and notifies all members. `apply` may correct the request first.
template<AnyMessage Message>
void AddSettingHandlers(Clans &clans, void (*apply)(Guild &, Message &))
{
    clans.Handle<Message>(ClanRight::Admin, [&clans, apply](Clan &clan, auto &, Message request) {
        apply(clan.Guild, request);
        clans.Notify(clan, request);
    });
}

void AddSettingsHandlers(Clans &clans, GameServer &gameServer)
{
    AddSettingHandlers<GuildUpdateRecruitmentStateMessage>(
        clans, [](Guild &guild, auto &request) { guild.IsRecruiting = request.Value; });
    AddSettingHandlers<GuildUpdateStatusMessage>(clans, [](Guild &guild, auto &request) {
        Require(!MembersOf<ClanCategory>().Name(std::int64_t(request.Status)).empty());
        guild.Status = request.Status;
    });
    AddSettingHandlers<GuildUpdatePrimaryLanguageMessage>(clans, [](Guild &guild, auto &request) {
        Require(LanguageManager::IsValidLanguage(request.Language));
        request.Language = LanguageManager::Normalize(request.Language);
        guild.PrimaryLanguage = request.Language;
    });
    AddSettingHandlers<GuildUpdateRecruitmentMessageMessage>(clans, [](Guild &guild, auto &request) {
        Require(GuildNames::LengthOf(request.RecruitmentMessage) <= GuildNames::MaxRecruitmentMessageLength);
        guild.RecruitmentMessage = request.RecruitmentMessage;
    });
    AddSettingHandlers<GuildUpdateMinimumTotalLevelRequirementMessage>(
        clans, [](Guild &guild, auto &request) {
            Require(Guild::CanRequireTotalLevel(request.MinimumTotalLevel));
            guild.MinimumTotalLevelRequired = request.MinimumTotalLevel;
        });
    clans.Handle<GuildRequestRecruitmentMessageMessage>(ClanRight::Admin, [&](const Clan &clan, auto &admin,
                                                                              auto &) {
        gameServer.Notify(admin, GuildRequestRecruitmentMessageMessage{.RecruitmentMessage =
                                                                           clan.Guild.RecruitmentMessage});
    });
}

/// The author of a new text gets the board after the response, so that the client shows the board on top.
void AddBoardHandlers(Clans &clans, GameServer &gameServer)
{
    // Members who have not seen the current text. Their edits are rejected, because they would overwrite the
    // latest changes.
    const auto unaware = std::make_shared<std::set<const Player *>>();
    const auto tellBoard = [&gameServer, unaware](const Clan &clan, const Player &member) {
        unaware->erase(&member);
        gameServer.Notify(
            member, GuildBulletinBoardInfoMessage{.Message = clan.BulletinMessage,
                                                  .DiscordInvitationCode = clan.BulletinInvitationCode});
    };
    clans.Handle<RequestGuildBulletinInfoMessage>(
        ClanRight::Member, [=](const Clan &clan, auto &member, auto &) { tellBoard(clan, member); });
    clans.Handle<GuildBulletinBoardInfoMessage>(
        ClanRight::Admin, [=, &gameServer](Clan &clan, auto &admin, const auto &request) {
            const bool isTaken =
                !unaware->contains(&admin) &&
                GuildNames::LengthOf(request.Message) <= GuildNames::MaxBulletinLength &&
                GuildNames::LengthOf(request.DiscordInvitationCode) <= GuildNames::MaxInvitationCodeLength;
            gameServer.Notify(admin, GuildBulletinBoardEditResponseMessage{.Success = isTaken});
            if (!isTaken)
                return;
            clan.BulletinMessage = request.Message;
            clan.BulletinInvitationCode = request.DiscordInvitationCode;
            for (const auto *player : gameServer.SignedIn())
                if (clan.Has(player->Username))
                    unaware->insert(player);
            tellBoard(clan, admin);
        });
}
} // namespace

void AddClanNoticeHandlers(Clans &clans, GameServer &gameServer)
{
    AddSettingsHandlers(clans, gameServer);
    AddBoardHandlers(clans, gameServer);
}
