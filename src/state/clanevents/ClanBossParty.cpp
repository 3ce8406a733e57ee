#include "state/clanevents/ClanBossParty.h"

#include "data/clanevents/ClanBossDatabase.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"

void ClanBossParty::RequestToJoin(ClanEventBossType type)
{
    ActivityManager::Begin(Activity::BossParty, [type] {
        NetworkClient::SendAndWait(JoinClanBossFightMessage{.BossType = type});
    });
}

void ClanBossParty::AcceptInvitation(ClanEventBossType type)
{
    ActivityManager::Join(Activity::BossParty,
                          [type] { NetworkClient::SendAndWait(JoinClanBossFightMessage{.BossType = type}); });
}

void ClanBossParty::Leave() const
{
    if (awaitedEvent)
        NetworkClient::SendAndWait(LeaveClanBossFightMessage{.BossType = awaitedEvent->BossType});
}

void ClanBossParty::InviteClan()
{
    if (awaitedEvent)
        Invite([this] {
            NetworkClient::SendData(InviteClanToBossFightMessage{.BossType = awaitedEvent->BossType});
        });
}

void ClanBossParty::Start()
{
    NetworkClient::SendAndWait(StartClanBossFightMessage());
}
