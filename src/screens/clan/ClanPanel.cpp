/*
 * Fills the first tab from the local clan state and sends the members' requests. Members, player
 * state and skills are refreshed separately, each on the events that can change it, so a change of
 * credits doesn't rebuild the member list. Each refresh returns early without a clan and leaves
 * the old content in place. Fight statistics are not kept but requested on every click.
 */
#include "screens/clan/ClanPanel.h"

#include "base/NumberFormat.h"
#include "messages/ClanEventMessages.h"
#include "screens/clan/GuildRequests.h"
#include "screens/combat/PvMStatsPopup.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildListener.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

ClanPanel::ClanPanel(ViewModel *parent) : ViewModel(parent)
{
    // Shared by the button and the text field, so that both send the same trimmed name.
    const auto sendInvitation = [this] { GuildRequests::Invite(invitedName.TrimmedText()); };
    WhileActive(invite.OnClick, sendInvitation);
    WhileActive(invitedName.OnSubmit, sendInvitation);
    WhileActive(claimLeadership.OnClick, GuildRequests::ClaimLeadership);
    WhileActive(viewDeletion.OnClick, GuildRequests::ViewDeletion);
    WhileActive(leave.OnClick, GuildRequests::Leave);
    SubscribeToFightStatistics();
    KeepFresh([this] { ShowMembers(); }, GuildManager::OnGuildJoinedOrLeft, GuildListener::OnMembersChanged);
    KeepFresh([this] { ShowPlayerState(); }, GuildManager::OnGuildJoinedOrLeft,
              GuildManager::OnGuildDetailsChanged, GuildListener::OnMembersChanged,
              PlayerData::OnClanCreditsAmountChanged);
    KeepFresh([this] { ShowSkills(); }, GuildManager::OnGuildJoinedOrLeft,
              GuildManager::OnGuildDetailsChanged);
}

void ClanPanel::SubscribeToFightStatistics()
{
    WhileActive(fightStatistics.OnClick, [this] {
        awaitsStatistics = true;
        NetworkClient::SendAndWait(RequestClanPvmStats());
    });
    WhileActive(NetworkEvents::OnReceiveClanPvmStats, [this](const auto &stats) {
        // Reads and clears the flag in one step. A click therefore opens one popup at most, and a
        // response that arrives after the panel was hidden opens none.
        if (!std::exchange(awaitsStatistics, false))
            return;
        Popups::HideLoading();
        Popups::Open<PvMStatsPopup>(stats);
    });
}

void ClanPanel::ShowMembers()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    int number = 0;
    // The order comes from `MemberNames` and the data from `AllMembers`, so both must know the
    // same members.
    members.Fill(GuildListener::Instance().MemberNames(),
                 [&](GuildMemberEntry &row, const std::string &name) {
                     // Incremented before use, so the first row gets number 1.
                     row.Setup(++number, name, guild->AllMembers.At(name));
                 });
}

void ClanPanel::ShowPlayerState()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    const auto &player = PlayerData::Instance();
    // Ironman players don't see their credits, the bulletin board or the button to leave.
    const bool isIronman = player.GameMode == GameMode::Ironman;
    credits.SetMarkup(Markup::Localized("my_accumulated_credits",
                                        {NumberFormat::Grouped(player.AccumulatedClanCredits())}));
    credits.SetVisible(!isIronman);
    totalLevel.SetMarkup(Markup::Localized("stats_and_total_level", {guild->GetTotalLevel()}));
    bulletinBoard.SetVisible(!isIronman);
    claimLeadership.SetVisible(GuildRequests::CanClaimLeadership());
    // Both conditions are needed: a leader sees nothing here without a running deletion, and other
    // members don't see the button during one.
    viewDeletion.SetVisible(GuildManager::Instance().DeletionIsRunning &&
                            GuildManager::OurRank() == GuildRank::leader);
    leave.SetVisible(!isIronman);
}

void ClanPanel::ShowSkills()
{
    // The entries are pairs of a skill and its experience.
    if (const auto *guild = GuildManager::FindOurGuild())
        skills.Fill(guild->SkillExperiences,
                    [](GuildSkill &tile, const auto &entry) { tile.Setup(entry.first, entry.second); });
}
