#include "screens/leaderboards/LeaderboardTopListsPage.h"

#include <ranges>

#include "screens/leaderboards/LeaderboardsEntityPopup.h"
#include "state/leaderboards/LeaderboardAPIManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr int FirstTopListTab = 2; ///< The previous tabs show the ranks of the player and the clan.
constexpr int MaxListLength = 100;
constexpr int MaxNameLength = 50;
} // namespace

LeaderboardTopListsPage::LeaderboardTopListsPage(ViewModel *parent, GenericPanelManager &panels)
    : ViewModel(parent), panels(panels),
      tabs(panels.OnTabSelected.Subscribe([this](int tabIndex) { OnTabSelected(tabIndex); }))
{
    entityName.SetLimit(MaxNameLength);
    WhileActive(search.OnClick, [this] { OnSearchForEntityButtonPressed(); });
    WhileActive(entityName.OnSubmit, [this] { OnSearchForEntityButtonPressed(); });
}

void LeaderboardTopListsPage::OnTabSelected(int tabIndex)
{
    const auto type = GetEntityTypeForCurrentlyActiveTab();
    skillTabs.Fill(LeaderboardFields::Of(type), [&](LeaderboardsSkillTab &tab, const auto *field) {
        tab.Setup(*field, type);
        tab.button.SetOnSelectAction([this, &tab](auto &) { OnSkillTabPressed(tab); });
    });
    if (tabIndex < FirstTopListTab)
        return;
    Log::Info("Opened player or clan page. Populating.");
    skillTabs[0].button.Select();
}

void LeaderboardTopListsPage::OnSkillTabPressed(LeaderboardsSkillTab &tab)
{
    for (auto &other : skillTabs)
        if (&other != &tab)
            other.button.Deselect();
    CancelPreviousAndStart(
        PopulatePageAsync(tab.Field().Field, {.Icon = tab.button.Icon(),
                                              .IconPalette = tab.button.IconPalette(),
                                              .IsSkill = tab.Field().IsLevel,
                                              .EntityType = GetEntityTypeForCurrentlyActiveTab()}));
}

/// Requests the top list and shows it. If the player selects another tab or category first, the request is
/// cancelled.
Routine<> LeaderboardTopListsPage::PopulatePageAsync(std::string category,
                                                     LeaderboardsTopListLine lineTemplate)
{
    const auto board =
        LeaderboardFields::GetLeaderboardName(lineTemplate.EntityType, PlayerData::Instance().GameMode);
    Log::Info("Populating player standings page for field " + category + ". Active leaderboard: " + board);
    const auto best =
        co_await LeaderboardAPIManager::Instance().GetTopEntitiesAsync(category, board, 1, MaxListLength);
    if (!best) {
        Log::Error("Failed to get top players for leaderboards.");
        co_return;
    }
    if (best->empty())
        Popups::ShowLocalized("nothing_here_yet");
    ShowList(*best, std::move(lineTemplate));
}

void LeaderboardTopListsPage::ShowList(const std::vector<PlayerTopScore> &best, LeaderboardsTopListLine line)
{
    std::vector<LeaderboardsTopListLine> list;
    for (const auto &score : best | std::views::take(MaxListLength)) {
        ++line.Rank;
        line.Score = score;
        list.push_back(line);
    }
    entries.Fill(std::move(list));
    Q_EMIT listShown();
}

void LeaderboardTopListsPage::OnSearchForEntityButtonPressed()
{
    if (const auto name = entityName.TrimmedText(); !name.empty())
        LeaderboardsEntityPopup::Load(name, GetEntityTypeForCurrentlyActiveTab());
}

/// Returns the type of the selected tab. The tabs for players (index 2), clans and pets share this page.
LeaderboardEntityType LeaderboardTopListsPage::GetEntityTypeForCurrentlyActiveTab() const
{
    switch (panels.GetIndexOfActiveTab()) {
    case 3:
        return LeaderboardEntityType::Clan;
    case 4:
        return LeaderboardEntityType::Pet;
    default:
        return LeaderboardEntityType::Player;
    }
}

void LeaderboardTopListsPage::Reset()
{
    entityName.SetText("");
    entries.Shorten(0);
}
