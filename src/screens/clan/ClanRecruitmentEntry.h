#pragma once

#include "messages/ClanWebRecords.h"
#include "ui/ViewModel.h"

/// A clan in a list of search results. A click opens its recruitment page.
class ClanRecruitmentEntry : public ViewModel
{
    VIEW_MODEL(ClanRecruitmentEntry)
    WIDGET(button)
    WIDGET(background)
    WIDGET(activity)
    WIDGET(members)
    WIDGET(minimumTotalLevel)
    WIDGET(language)
    WIDGET(recruiting)
    WIDGET(category)

public:
    explicit ClanRecruitmentEntry(ViewModel *parent);

    /// Shows the clan as a table row, without labels for the values.
    void Setup(const MostActiveClanResult &result, std::string_view backgroundColour);
    /// Shows a short summary with labels, for the clan page.
    void SetupGuildPageEntry(const MostActiveClanResult &result);

private:
    void Refresh();
    void ShowColumns();
    void ShowSummary();

    MostActiveClanResult result;
    bool isInTable = false;
};
