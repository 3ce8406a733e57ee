/*
 * Turns the buttons and text fields of the page into clan requests and popups, and fills its
 * labels and lists. The labels are refreshed when the invitations change. The clans come from an
 * asynchronous query that starts when the panel is shown, and one result fills both lists, in
 * different orders.
 */
#include "screens/clan/NoClanPanel.h"

#include <algorithm>
#include <ranges>

#include "base/DecimalExtensions.h"
#include "base/Record.h"
#include "data/settings/SettingsDatabase.h"
#include "screens/clan/ClanInvitationsPopup.h"
#include "screens/clan/ClanSearchPopup.h"
#include "screens/clan/GuildRequests.h"
#include "state/clan/ClanApiManager.h"
#include "state/clan/ClanInvitations.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

NoClanPanel::NoClanPanel(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(create.OnClick, [this] { GuildRequests::Create(clanName.TrimmedText()); });
    WhileActive(clanName.OnSubmit, [this] { GuildRequests::Create(clanName.TrimmedText()); });
    WhileActive(invitations.OnClick, [] { Popups::Open<ClanInvitationsPopup>(); });
    WhileActive(findClan.OnClick, [this] { GuildRequests::OpenRecruitmentPage(searchedClan.TrimmedText()); });
    WhileActive(searchedClan.OnSubmit,
                [this] { GuildRequests::OpenRecruitmentPage(searchedClan.TrimmedText()); });
    WhileActive(recruitmentCentre.OnClick, [] { Popups::Open<ClanSearchPopup>(); });
    KeepFresh([this] { Refresh(); }, ClanInvitations::OnChanged);
}

/// Loads the list of clans only once per session.
void NoClanPanel::OnShown()
{
    // The list stays empty if the query fails or finds nothing, so the next time the panel is
    // shown, the query runs again.
    if (recruitingClans.Size() == 0)
        CancelPreviousAndStart(SetupRecruitingClans());
}

void NoClanPanel::Refresh()
{
    const auto &settings = SettingsDatabase::SharedSettings();
    requiredTotalLevel.SetMarkup(
        Markup::Localized("total_level_profile", {settings.TotalLevelRequirementForClanCreation}));
    creationCost.SetMarkup(
        Markup::Localized("gold_amount", {DecimalExtensions::ToKMB(settings.GoldCostForClanCreation)}));
    const auto count = ClanInvitations::Instance().ClanNames().size();
    invitations.SetMarkup(Markup::Localized("active_group_invitations", {count}));
    invitationIcon.SetVisible(count > 0);
}

Routine<> NoClanPanel::SetupRecruitingClans()
{
    constexpr size_t topClanCount = 3;
    auto clans =
        co_await ClanApiManager::GetMostActiveClansAsync(WriteRecord(ClanQueryInfo{.IsRecruiting = true}));
    // A missing result and an empty one show the same message, and both lists remain unchanged.
    if (!clans || clans->empty()) {
        Popups::ShowLocalized("no_clans_found_with_query");
        co_return;
    }
    // Filled before the clans are reordered below, so this list keeps the order of the result.
    recruitingClans.Fill(*clans, [](ClanRecruitmentEntry &row, const MostActiveClanResult &clan) {
        row.SetupGuildPageEntry(clan);
    });
    // Moves clans to the end of the list if the player's total level is too low to apply.
    std::ranges::stable_partition(*clans, [](const MostActiveClanResult &clan) {
        // The order within both groups is kept. With a total level of 100 and clans that require
        // 200, 50, 80 and 150, the new order is 50, 80, 200, 150. The top three then include the
        // clan that requires 200, because only two clans are suitable.
        return PlayerData::Instance().Skills.GetTotalLevel() >= clan.MinimumTotalLevel;
    });
    int rank = 0;
    topClans.Fill(*clans | std::views::take(topClanCount),
                  [&](TopClanEntry &row, const MostActiveClanResult &clan) { row.Setup(++rank, clan.Name); });
}
