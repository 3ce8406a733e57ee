#include "screens/leaderboards/LeaderboardTopListsPage.h"

#include "screens/leaderboards/LeaderboardsEntityPopup.h"
#include "state/leaderboards/LeaderboardAPIManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr int FirstTab = 2; ///< before it are the standings
constexpr int LongestList = 100;
constexpr int LongestName = 50;
} // namespace

LeaderboardTopListsPage::LeaderboardTopListsPage(Screen *above, GenericPanelManager &panels)
    : Screen(above), panels(panels),
      tabs(panels.OnTabSelected.Subscribe([this](int tabIndex) { OnTabSelected(tabIndex); }))
{
    entityName.SetLimit(LongestName);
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
    if (tabIndex < FirstTab)
        return;
    Log::Info("Opened player or clan page. Populating.");
    skillTabs[0].button.Select();
}

void LeaderboardTopListsPage::OnSkillTabPressed(LeaderboardsSkillTab &tab)
{
    for (auto &other : skillTabs)
        if (&other != &tab)
            other.button.Deselect();
    StartNewest(PopulatePageAsync(tab));
}

/// Whoever leaves the page, or picks another tab of either kind, ends this: the tab stays what it was.
Routine<> LeaderboardTopListsPage::PopulatePageAsync(const LeaderboardsSkillTab &tab)
{
    const auto field = tab.Field().Field;
    const auto board =
        LeaderboardFields::BoardOf(GetEntityTypeForCurrentlyActiveTab(), PlayerData::Instance().GameMode);
    Log::Info("Populating player standings page for field " + field + ". Active leaderboard: " + board);
    const auto best =
        co_await LeaderboardAPIManager::Instance().GetTopEntitiesAsync(field, board, 1, LongestList);
    if (!best) {
        Log::Error("Failed to get top players for leaderboards.");
        co_return;
    }
    if (best->empty())
        Popups::ShowLocalized("nothing_here_yet");
    ShowList(*best, tab);
}

void LeaderboardTopListsPage::ShowList(const std::vector<PlayerTopScore> &best,
                                       const LeaderboardsSkillTab &tab)
{
    std::vector<LeaderboardsTopListLine> lines;
    for (const auto &score : best)
        if (const int rank = int(lines.size()) + 1; rank <= LongestList)
            lines.push_back({.Rank = rank,
                             .Score = score,
                             .Icon = tab.button.Icon(),
                             .Material = tab.button.Material(),
                             .IsSkill = tab.Field().IsLevel,
                             .EntityType = GetEntityTypeForCurrentlyActiveTab()});
    entries.Fill(std::move(lines));
    Q_EMIT listShown();
}

void LeaderboardTopListsPage::OnSearchForEntityButtonPressed()
{
    if (const auto name = entityName.TrimmedText(); !name.empty())
        LeaderboardsEntityPopup::Load(name, GetEntityTypeForCurrentlyActiveTab());
}

/// Not by the panel, which the three tabs share.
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
