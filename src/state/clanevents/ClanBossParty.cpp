#include "state/clanevents/ClanBossParty.h"

#include "data/clanevents/ClanBossDatabase.h"
#include "session/NetworkClient.h"
#include "state/Occupation.h"

void ClanBossParty::RequestToJoin(ClanEventBossType type)
{
    Occupation::Begin(Activity::BossParty,
                      [type] { NetworkClient::SendAndWait(JoinClanBossFightMessage{.BossType = type}); });
}

void ClanBossParty::AnswerInvitation(ClanEventBossType type)
{
    Occupation::Join(Activity::BossParty,
                     [type] { NetworkClient::SendAndWait(JoinClanBossFightMessage{.BossType = type}); });
}

void ClanBossParty::Leave() const
{
    if (aim)
        NetworkClient::SendAndWait(LeaveClanBossFightMessage{.BossType = aim->BossType});
}

void ClanBossParty::InviteClan()
{
    if (aim)
        Invite([this] { NetworkClient::SendData(InviteClanToBossFightMessage{.BossType = aim->BossType}); });
}

void ClanBossParty::Start()
{
    NetworkClient::SendAndWait(StartClanBossFightMessage());
}
