/*
 * Turns the search form into a query for the clan web API and lists the clans that come back.
 * Input flows from the controls through `ReadFilters` into a record, which `Search` sends as a
 * string and whose answer fills `results`. The name field takes a separate path and opens a clan's
 * recruitment page directly. `SetRanges` has to run before the first search, because `ReadFilters`
 * takes the level limits from the sliders.
 */
#include "screens/clan/ClanSearchPopup.h"

#include "base/Record.h"
#include "data/clan/LanguageManager.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "screens/clan/RecruitmentTexts.h"
#include "state/clan/ClanApiManager.h"
#include "ui/popups/Popups.h"

namespace
{
void ShowLimit(Widget &text, std::string_view key, const Slider &slider)
{
    text.SetMarkup(Markup::Localized(key, {int(slider.Value())}));
}
} // namespace

ClanSearchPopup::ClanSearchPopup()
{
    const auto findClan = [this] { ClanRecruitmentResultPopup::LoadAndOpen(clanName.TrimmedText()); };
    WhileActive(find.OnClick, findClan);
    WhileActive(clanName.OnSubmit, findClan);
    WhileActive(search.OnClick, [this] { OnSearchButtonPressed(); });
    WhileActive(language.OnSubmit, [this] { OnSearchButtonPressed(); });
    KeepFresh([this] { ShowCategories(); });
    KeepFresh([this] { ShowLimits(); }, minimumActivity.OnMove, minimumLevel.OnMove, maximumLevel.OnMove);
}

/// Resets the filters and results, because they belong to the player who has signed out.
void ClanSearchPopup::ResetState()
{
    results.Clear();
    for (auto *field : {&clanName, &language})
        field->SetText("");
    for (auto *limit : {&minimumActivity, &minimumLevel})
        limit->SetValue(limit->Minimum());
    maximumLevel.SetValue(maximumLevel.Maximum());
    recruiting.SetOn(false);
    category.Select(-1);
}

void ClanSearchPopup::OnShown()
{
    SetRanges();
    // Results of an earlier search stay when the popup is reopened. An empty list, as on first use
    // or after a reset, starts a new search.
    if (results.Size() == 0)
        OnSearchButtonPressed();
}

/// Sets the ranges of the sliders. The constructor cannot do this, because popups are created before the game
/// data is loaded.
void ClanSearchPopup::SetRanges()
{
    const int highest = SkillManager::GetMaxTotalLevel();
    // An equal maximum shows that the ranges are already set, so reopening the popup does not move
    // the player's own maximum back to the top.
    if (maximumLevel.Maximum() == highest)
        return;
    minimumActivity.SetRange(0, 100, true);
    minimumLevel.SetRange(0, highest, true);
    maximumLevel.SetRange(0, highest, true);
    maximumLevel.SetValue(highest);
}

void ClanSearchPopup::ShowCategories()
{
    // `ResetState` selects -1, which `std::max` turns into 0 here, so that the first entry is
    // chosen.
    RecruitmentTexts::FillCategories(category, ClanCategory(std::max(0, category.Selected())));
    category[0].SetText(LocalizationManager::GetLocalizedValue("any_category"));
}

void ClanSearchPopup::ShowLimits()
{
    ShowLimit(minimumActivityText, "minimum_activity_score_text", minimumActivity);
    ShowLimit(minimumLevelText, "minimum_total_level_required", minimumLevel);
    ShowLimit(maximumLevelText, "maximum_total_level_required", maximumLevel);
}

ClanQueryInfo ClanSearchPopup::ReadFilters() const
{
    ClanQueryInfo filters{.MinimumActivityScore = int(minimumActivity.Value()),
                          .MinimumTotalLevel = int(minimumLevel.Value()),
                          .MaximumTotalLevel = int(maximumLevel.Value()),
                          .IsRecruiting = recruiting.IsOn()};
    filters.Language = LanguageManager::Read(language.Text());
    // The filter comes from the entry's id, which is read as an enum name. The visible text is no
    // use for this, because it is localized.
    if (const auto *chosen = category.SelectedEntry())
        filters.Category = EnumFromName<ClanCategory>(chosen->Id).value_or(ClanCategory::None);
    return filters;
}

void ClanSearchPopup::OnSearchButtonPressed()
{
    const auto filters = ReadFilters();
    // Equal limits are allowed: 500 and 500 searches for exactly that level, while 500 and 499
    // stops here without a request.
    if (filters.MaximumTotalLevel < filters.MinimumTotalLevel)
        return Popups::ShowLocalized("clan_query_min_cant_be_higher_than_max");
    if (!language.Text().empty() && !filters.Language)
        Popups::ShowLocalized("invalid_language_query"); // the search continues without the language filter
    CancelPreviousAndStart(Search(WriteRecord(filters)));
}

Routine<> ClanSearchPopup::Search(std::string query)
{
    Log::Info("Query: " + query);
    const auto found = co_await ClanApiManager::GetMostActiveClansAsync(std::move(query));
    // A failed request leaves the previous results in place, while an empty answer replaces them
    // and shows a message.
    if (!found)
        co_return;
    size_t number = 0;
    results.Fill(*found, [&](ClanRecruitmentEntry &row, const MostActiveClanResult &result) {
        row.Setup(result, number++ % 2 == 0 ? "raised" : "panel");
    });
    if (found->empty())
        Popups::ShowLocalized("no_clans_found_with_query");
}
