#include "server/clan/ClanDeletion.h"

#include "engine/GameTime.h"
#include "messages/ClanMessages.h"

namespace
{
constexpr auto ConfirmationDelay = std::chrono::minutes(1);
}

void AddClanDeletionHandlers(Clans &clans, GameServer &gameServer)
{
    clans.Handle<DeleteGuildMessage>(ClanRight::Leader, [&](Clan &clan, auto &leader, const auto &request) {
        if (request.ViewingDeletionState && !clan.EarliestDeletion)
            throw ClanRequestError();
        if (!clan.EarliestDeletion)
            clan.EarliestDeletion = GameTime::Now() + ConfirmationDelay;
        if (!request.ViewingDeletionState && clan.EarliestDeletion <= GameTime::Now())
            return clans.Delete(clan);
        gameServer.Notify(
            leader, GuildDeletionResponseMessage{.EarliestPossibleDeletionDate = *clan.EarliestDeletion});
    });
    clans.Handle<AbortGuildDeletionMessage>(ClanRight::Leader,
                                            [&](Clan &clan, auto &leader, const auto &request) {
                                                if (!clan.EarliestDeletion)
                                                    throw ClanRequestError();
                                                clan.EarliestDeletion.reset();
                                                gameServer.Notify(leader, request);
                                            });
}
