#pragma once

#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "screens/clanevents/cup/ClanCupInfoPopup.h"
#include "screens/clanevents/cup/ClanCupPopup.h"
#include "tests/stories/menu/MenuStory.h"
#include "ui/popups/LoadingPopup.h"

/// The player Ann opens the clan cup popup.
class CupStory : public MenuStory
{
protected:
    enum Tab { Own, Top, Past };

    ClanCupPopup &Cup() { return Popup<ClanCupPopup>(); }
    auto &OwnPage() { return Cup().localStandingsPage; }
    auto &TopPage() { return Cup().topClansPage; }
    auto &PastPage() { return Cup().pastWinnersPage; }
    const Widget &TabOf(Tab tab) { return Cup().panels.tabs[size_t(tab)].button; }

    void PlayInAClan()
    {
        server->Console.Run("clan-join Ann Lanternkeepers member");
        Play(ann);
    }
    void OpenCup()
    {
        if (!Sidebar().IsOpen())
            Click(MenuButton().button);
        // Calls the button directly, because on a phone the menu would have to be scrolled first.
        Sidebar().clanCup.click();
        AwaitWebApi();
    }
    void OpenTab(Tab tab)
    {
        Click(TabOf(tab));
        AwaitWebApi();
    }
    void AwaitWebApi()
    {
        EXPECT_TRUE(WaitUntil([this] { return !Popup<LoadingPopup>().IsOpen(); }));
        AdvanceTime(0.2);
    }
    /// Selects an objective in the drop-down of its type, and waits for the list.
    void SelectObjective(ObjectiveType type, const std::string &objective)
    {
        SelectWithoutWaiting(type, objective);
        AwaitWebApi();
    }
    void SelectWithoutWaiting(ObjectiveType type, const std::string &objective)
    {
        auto &dropdown = DropdownOf(type).dropdown;
        Click(dropdown);
        for (size_t i = 0; i < dropdown.Size(); ++i)
            if (dropdown[i].Id == objective)
                dropdown.choose(int(i));
    }
    ClanCupDropdown &DropdownOf(ObjectiveType type) { return Cup().dropdowns[size_t(type) - 1]; }
    /// Returns the entry shown in the highlighted drop-down.
    std::string SelectedObjective()
    {
        std::string chosen;
        for (auto &dropdown : Cup().dropdowns)
            if (dropdown.IsSelected())
                chosen += dropdown.dropdown.SelectedEntry()->Text();
        return chosen;
    }
    /// Returns an entry as text, such as `#2 Fishing: 1,234`.
    static std::string DescribeEntry(ClanCupStandingEntry &entry)
    {
        return entry.rank.Text() + " " + entry.objective.Text() + ": " + entry.score.Text();
    }
    int Requests(const std::string &path) { return server->WebApi.Requests["/ClanCup/" + path]; }

    static constexpr auto Standings = "standings/{clan}", LootReceivers = "leaderboard/{mode}/{category}";
};
