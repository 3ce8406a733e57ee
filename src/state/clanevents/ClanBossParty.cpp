/*
 * Sends the player's requests to join, leave and start a clan boss fight and to invite the clan.
 * Leaving and inviting read the boss from `target` and do nothing while it is null, whereas
 * joining takes the type from the caller.
 */
#include "state/clanevents/ClanBossParty.h"

#include "data/clanevents/ClanBossDatabase.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"

void ClanBossParty::RequestToJoin(ClanEventBossType type, bool isFightRunning)
{
    const auto join = [type] { NetworkClient::SendAndWait(JoinClanBossFightMessage{.BossType = type}); };
    ActivityManager::Begin(Activity::BossParty, [=] {
        // A running fight is an activity of its own, so the same join request goes through `Begin`
        // twice, first for the party and then for the fight.
        if (isFightRunning)
            ActivityManager::Begin(Activity::ClanBossFight, join);
        else
            join();
    });
}

void ClanBossParty::AcceptInvitation(ClanEventBossType type)
{
    ActivityManager::Join(Activity::BossParty,
                          [type] { NetworkClient::SendAndWait(JoinClanBossFightMessage{.BossType = type}); });
}

void ClanBossParty::Leave() const
{
    if (target)
        NetworkClient::SendAndWait(LeaveClanBossFightMessage{.BossType = target->BossType});
}

void ClanBossParty::InviteClan()
{
    if (target)
        Invite(
            [this] { NetworkClient::SendData(InviteClanToBossFightMessage{.BossType = target->BossType}); });
}

void ClanBossParty::Start()
{
    ActivityManager::Begin(Activity::ClanBossFight,
                           [] { NetworkClient::SendAndWait(StartClanBossFightMessage()); });
}
