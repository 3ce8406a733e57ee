#include "tests/stories/Screenshot.h"
#include "tests/stories/leaderboards/LeaderboardStory.h"

namespace
{
/// Returns a profile with the longest possible name and values.
PlayerProfile LongProfile()
{
    PlayerProfile profile{.Username = "Wolfmother-Woods", .TotalLevelResult = {{2400, 987'654'321'012.5, 4}}};
    for (const auto *field : LeaderboardFields::Of({}))
        profile.Fields.Add(field->Field, {987'654'321'012, 12'345, 638712846000000000});
    return profile;
}

void ShowLongProfile(LeaderboardEntityType type)
{
    auto profile = LongProfile();
    Popups::Open<LeaderboardsEntityPopup>(profile.Username, type, profile);
}
} // namespace

SCREENSHOT(LeaderboardStory, LeaderboardsNewPopup, LeaderboardsProfileList, LeaderboardsEntityEntryNew)
{
    Play(ann);
    OpenLeaderboards();
}

SCREENSHOT(LeaderboardStory, LeaderboardTopListsPage, LeaderboardsSkillTab, LeaderboardsTopListEntry)
{
    Play(ann);
    OpenLeaderboards();
    OpenList(TabOf(Players));
    OpenList(TabOf("mining"));
}

SCREENSHOT(LeaderboardStory, LeaderboardsEntityPopup)
{
    Play(ann);
    for (const auto &[type, name] : {std::pair(LeaderboardEntityType::Player, "player"),
                                     {LeaderboardEntityType::Pet, "pet"},
                                     {LeaderboardEntityType::Clan, "clan"}}) {
        ShowLongProfile(type);
        TakeScreenshot(QString("leaderboards-profile-%1-%2").arg(name).arg(Window().width()));
        if (type != LeaderboardEntityType::Clan)
            Profile().Close();
    }
}
