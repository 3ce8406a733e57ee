/*
 * Holds the form controls and the result rows of the clan search. `OnShown` and the search
 * controls lead to `OnSearchButtonPressed`, which reads the filters and starts `Search`, while
 * `ResetState` empties the form at logout.
 */
#pragma once

#include "screens/clan/ClanRecruitmentEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/DropDown.h"
#include "ui/widgets/Slider.h"
#include "ui/widgets/TextField.h"
#include "ui/widgets/Toggle.h"

// A forward declaration is enough, because `ReadFilters` is only declared here.
struct ClanQueryInfo;

/// Searches for clans by name, or by activity, level, language and category.
class ClanSearchPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(ClanSearchPopup)
    CONTROL(TextField, clanName)
    WIDGET(find)
    CONTROL(Slider, minimumActivity)
    WIDGET(minimumActivityText)
    CONTROL(Slider, minimumLevel)
    WIDGET(minimumLevelText)
    CONTROL(Slider, maximumLevel)
    WIDGET(maximumLevelText)
    CONTROL(TextField, language)
    CONTROL(Toggle, recruiting)
    CONTROL(DropDown, category)
    WIDGET(search)
    ROWS(ClanRecruitmentEntry, results)

public:
    ClanSearchPopup();

    void ResetState() override;

protected:
    void OnShown() override;

private:
    void SetRanges();
    void ShowCategories();
    void ShowLimits();
    ClanQueryInfo ReadFilters() const;
    void OnSearchButtonPressed();
    // Takes the query by value, because the coroutine may outlive the caller's string.
    Routine<> Search(std::string query);
};
