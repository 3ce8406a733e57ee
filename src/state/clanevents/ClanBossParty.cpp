#include "state/clanevents/ClanBossParty.h"

#include "data/clanevents/ClanBossDatabase.h"
#include "session/NetworkClient.h"
#include "state/Occupation.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
void ShowInvitation(const InviteClanToBossFightMessage &message)
{
    Popups::ShowLocalizedToast(
        "clan", "clan_member_invited_you_to_a_clan_boss_fight", {message.Username.value_or("")},
        {.onClickAction = [type = message.BossType] { ClanBossParty::AnswerInvitation(type); },
         .customAnimationTime = 30,
         .type = TogglableSoftMessagePopupType::clan_event_invitation});
}
} // namespace

ClanBossParty::ClanBossParty()
{
    Follow(GuildManager::OnGuildChanged, [this] { Forget(); });
    Follow(NetworkEvents::OnReceivedInvitationToClanBossParty, ShowInvitation);
}

void ClanBossParty::Enter(const JoinClanBossFightMessage &message)
{
    boss = ClanBossDatabase::ClanBossInfos.At(message.BossType);
    const auto existing = message.ExistingParticipants.value_or(std::vector<std::string>());
    participants = {existing.begin(), existing.end()};
    Popups::HideLoading();
    OnPartyChanged();
    OnEntered();
}

void ClanBossParty::RemoveParticipant(const LeaveClanBossFightMessage &message)
{
    const auto username = message.Username.value_or("");
    participants.erase(username);
    if (message.LeaveReason == ClanBossLeaveReason::PlayerLeft)
        Popups::ShowLocalizedToast("clan", "clan_member_left_the_event", {username});
    if (!PlayerData::IsOurs(username))
        return OnPartyChanged();
    Popups::HideLoading();
    Forget();
}

void ClanBossParty::Forget()
{
    boss = nullptr;
    participants.clear();
    OnPartyChanged();
}

void ClanBossParty::RequestToJoin(ClanEventBossType type)
{
    Occupation::Begin(Activity::BossParty,
                      [type] { NetworkClient::SendAndWait(JoinClanBossFightMessage{.BossType = type}); });
}

void ClanBossParty::AnswerInvitation(ClanEventBossType type)
{
    Occupation::Join(Activity::BossParty,
                     [type] { NetworkClient::SendData(JoinClanBossFightMessage{.BossType = type}); });
}

void ClanBossParty::Leave() const
{
    if (boss)
        NetworkClient::SendAndWait(LeaveClanBossFightMessage{.BossType = boss->BossType});
}

void ClanBossParty::InviteClan()
{
    if (boss)
        invitations.InviteClan([type = boss->BossType] {
            NetworkClient::SendData(InviteClanToBossFightMessage{.BossType = type});
        });
}

void ClanBossParty::Start()
{
    NetworkClient::SendAndWait(StartClanBossFightMessage());
}
