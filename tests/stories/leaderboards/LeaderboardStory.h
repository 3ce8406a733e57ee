#pragma once

#include "screens/leaderboards/LeaderboardsEntityPopup.h"
#include "screens/leaderboards/LeaderboardsNewPopup.h"
#include "tests/stories/menu/MenuStory.h"
#include "ui/popups/LoadingPopup.h"

/// The player Ann ranks second in mining, and low in everything else.
class LeaderboardStory : public MenuStory
{
protected:
    enum Tab { Own, OwnClan, Players, Clans, Pets };

    LeaderboardStory() { ann.Experiences.Set(Skill::Mining, 150'000'000); }

    LeaderboardsNewPopup &Leaderboards() { return Popup<LeaderboardsNewPopup>(); }
    LeaderboardTopListsPage &Lists() { return Leaderboards().topLists; }
    LeaderboardsEntityPopup &Profile() { return Popup<LeaderboardsEntityPopup>(); }
    int ProfileRequests() { return server->WebApi.Requests[ProfilePath]; }
    int ListRequests() { return server->WebApi.Requests[ListPath]; }

    /// Opens the leaderboards from the menu. The menu may still be open.
    void OpenLeaderboards()
    {
        if (!Sidebar().IsOpen())
            Click(MenuButton().button);
        Click(Sidebar().leaderboards);
        AwaitStandings();
    }
    void CloseLeaderboards()
    {
        Type("\x1b");
        AdvanceTime(0.5);
        EXPECT_FALSE(Leaderboards().IsActive());
    }
    void LogOut()
    {
        CloseLeaderboards();
        Click(Sidebar().logOut);
        EXPECT_EQ(NextMessage(), Text("you_logged_out"));
        CloseMessage();
    }
    void AwaitStandings()
    {
        EXPECT_TRUE(WaitUntil([this] { return !Popup<LoadingPopup>().IsOpen(); }));
        AdvanceTime(0.2);
    }
    /// Clicks a tab and waits until its list is shown.
    void OpenList(const Widget &tab)
    {
        bool shown = false;
        const auto context = std::make_unique<QObject>();
        QObject::connect(&Lists(), &LeaderboardTopListsPage::listShown, context.get(), [&] { shown = true; });
        Click(tab);
        EXPECT_TRUE(WaitUntil([&] { return shown; }));
    }
    const Widget &TabOf(Tab tab) { return Leaderboards().panels.tabs[size_t(tab)].button; }
    const Widget &TabOf(const std::string &field)
    {
        for (auto &tab : Lists().skillTabs)
            if (tab.Field().Field == field)
                return tab.button;
        throw std::invalid_argument("No tab for " + field);
    }
    void OpenProfile(const Widget &row)
    {
        Click(row);
        EXPECT_TRUE(WaitUntil([this] { return Profile().IsOpen(); }));
        AdvanceTime(0.2);
    }

    /// Returns a row as text, such as `3: 77 - 1,234,567` (rank, level, experience) or `Unranked`.
    static std::string Standing(LeaderboardsProfileList &list, const std::string &nameKey)
    {
        for (auto &entry : list.entries)
            if (entry.category.Text() == Text(nameKey))
                return entry.rank.Text() + (entry.value.IsVisible() ? ": " + entry.value.Text() : "");
        return "missing";
    }
    std::string DescribeRow(size_t index)
    {
        const auto &row = Lists().entries[index];
        return row.rank.Text() + " " + row.button.Text() + ": " + row.value.Text();
    }

    static constexpr auto ListPath = "/Leaderboard/top/{board}/{field}";
    static constexpr auto ProfilePath = "/Leaderboard/profile/{board}/{name}";
};
