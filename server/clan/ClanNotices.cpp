#include "server/clan/ClanNotices.h"

#include <memory>
#include <set>

#include "data/clan/GuildNames.h"
#include "data/clan/LanguageManager.h"
#include "messages/ClanMessages.h"

namespace
{
void Require(bool isValid)
{
    if (!isValid)
        throw ClanRequestError();
}

/// Adds the handler for a message that changes a clan setting. The handler calls `apply`, which changes the
/// setting and may correct the message, and then sends the message to all members.
template<AnyMessage Message>
void AddSettingHandler(Clans &clans, void (*apply)(Guild &, Message &))
{
    clans.Handle<Message>(ClanRight::Admin, [&clans, apply](Clan &clan, auto &, Message request) {
        apply(clan.Guild, request);
        clans.Notify(clan, request);
    });
}

void AddSettingHandlers(Clans &clans, GameServer &gameServer)
{
    AddSettingHandler<GuildUpdateRecruitmentStateMessage>(
        clans, [](Guild &guild, auto &request) { guild.IsRecruiting = request.Value; });
    AddSettingHandler<GuildUpdateStatusMessage>(clans, [](Guild &guild, auto &request) {
        Require(!MembersOf<ClanCategory>().Name(std::int64_t(request.Status)).empty());
        guild.Status = request.Status;
    });
    AddSettingHandler<GuildUpdatePrimaryLanguageMessage>(clans, [](Guild &guild, auto &request) {
        Require(LanguageManager::IsValidLanguage(request.Language));
        request.Language = LanguageManager::Normalize(request.Language);
        guild.PrimaryLanguage = request.Language;
    });
    AddSettingHandler<GuildUpdateRecruitmentMessageMessage>(clans, [](Guild &guild, auto &request) {
        Require(GuildNames::LengthOf(request.RecruitmentMessage) <= GuildNames::MaxRecruitmentMessageLength);
        guild.RecruitmentMessage = request.RecruitmentMessage;
    });
    AddSettingHandler<GuildUpdateMinimumTotalLevelRequirementMessage>(clans, [](Guild &guild, auto &request) {
        Require(Guild::CanRequireTotalLevel(request.MinimumTotalLevel));
        guild.MinimumTotalLevelRequired = request.MinimumTotalLevel;
    });
    clans.Handle<GuildRequestRecruitmentMessageMessage>(ClanRight::Admin, [&](const Clan &clan, auto &admin,
                                                                              auto &) {
        gameServer.Notify(admin, GuildRequestRecruitmentMessageMessage{.RecruitmentMessage =
                                                                           clan.Guild.RecruitmentMessage});
    });
}

/// Adds the handlers for the clan's bulletin board. After an edit, the author gets the result first and then
/// the new text. The client opens a popup for each, and the text must be on top.
void AddBoardHandlers(Clans &clans, GameServer &gameServer)
{
    // Members who have not seen the current text. Their edits are rejected, because they would overwrite the
    // latest one.
    const auto outdatedMembers = std::make_shared<std::set<const Player *>>();
    const auto sendBoard = [&gameServer, outdatedMembers](const Clan &clan, const Player &member) {
        outdatedMembers->erase(&member);
        gameServer.Notify(
            member, GuildBulletinBoardInfoMessage{.Message = clan.BulletinMessage,
                                                  .DiscordInvitationCode = clan.BulletinInvitationCode});
    };
    clans.Handle<RequestGuildBulletinInfoMessage>(
        ClanRight::Member, [=](const Clan &clan, auto &member, auto &) { sendBoard(clan, member); });
    clans.Handle<GuildBulletinBoardInfoMessage>(
        ClanRight::Admin, [=, &gameServer](Clan &clan, auto &admin, const auto &request) {
            const bool isAccepted =
                !outdatedMembers->contains(&admin) &&
                GuildNames::LengthOf(request.Message) <= GuildNames::MaxBulletinLength &&
                GuildNames::LengthOf(request.DiscordInvitationCode) <= GuildNames::MaxInvitationCodeLength;
            gameServer.Notify(admin, GuildBulletinBoardEditResponseMessage{.Success = isAccepted});
            if (!isAccepted)
                return;
            clan.BulletinMessage = request.Message;
            clan.BulletinInvitationCode = request.DiscordInvitationCode;
            for (const auto *player : gameServer.SignedIn())
                if (clan.Has(player->Username))
                    outdatedMembers->insert(player);
            sendBoard(clan, admin);
        });
}
} // namespace

void AddClanNoticeHandlers(Clans &clans, GameServer &gameServer)
{
    AddSettingHandlers(clans, gameServer);
    AddBoardHandlers(clans, gameServer);
}
