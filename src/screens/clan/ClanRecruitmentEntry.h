#pragma once

#include "messages/ClanWebRecords.h"
#include "ui/Screen.h"

/// A clan among those that a search has found. A press opens its recruitment page.
class ClanRecruitmentEntry : public Screen
{
    SCREEN(ClanRecruitmentEntry)
    WIDGET(button) ///< says the clan's name
    WIDGET(background)
    WIDGET(activity)
    WIDGET(members)
    WIDGET(minimumTotalLevel)
    WIDGET(language)
    WIDGET(recruiting)
    WIDGET(category)

public:
    explicit ClanRecruitmentEntry(Screen *parent);

    /// As a line of a table, whose headings say what the values are.
    void Setup(const MostActiveClanResult &result, std::string_view backgroundColour);
    /// In short, for the clan page.
    void SetupGuildPageEntry(const MostActiveClanResult &result);

private:
    void Refresh();
    void ShowColumns();
    void ShowInShort();

    MostActiveClanResult result;
    bool isInTable = false;
};
