#include "screens/clan/ClanPanel.h"

#include "base/NumberFormat.h"
#include "screens/clan/GuildRequests.h"
#include "state/clan/GuildListener.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"

ClanPanel::ClanPanel(Screen *above) : Screen(above)
{
    const auto sendInvitation = [this] { GuildRequests::Invite(invitedName.Text()); };
    WhileActive(invite.OnClick, sendInvitation);
    WhileActive(invitedName.OnSubmit, sendInvitation);
    WhileActive(claimLeadership.OnClick, GuildRequests::ClaimLeadership);
    WhileActive(leave.OnClick, GuildRequests::Leave);
    KeepFresh([this] { ShowMembers(); }, GuildManager::OnGuildChanged, GuildListener::OnMembersChanged);
    KeepFresh([this] { ShowOwn(); }, GuildManager::OnGuildChanged, GuildManager::OnGuildUpdated,
              GuildListener::OnMembersChanged, PlayerData::OnClanCreditsAmountChanged);
}

void ClanPanel::ShowMembers()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    int number = 0;
    members.Fill(GuildListener::Instance().MemberNames(),
                 [&](GuildMemberEntry &row, const std::string &name) {
                     row.Setup(++number, name, guild->AllMembers.At(name));
                 });
}

void ClanPanel::ShowOwn()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    const auto &player = PlayerData::Instance();
    const bool isIronman = player.GameMode == GameMode::Ironman;
    credits.SetMarkup(Markup::Localized("my_accumulated_credits",
                                        {NumberFormat::Grouped(player.AccumulatedClanCredits())}));
    credits.SetVisible(!isIronman);
    stats.SetMarkup(Markup::Localized("stats_and_total_level", {guild->GetTotalLevel()}));
    claimLeadership.SetVisible(GuildRequests::CanClaimLeadership());
    leave.SetVisible(!isIronman);
}
