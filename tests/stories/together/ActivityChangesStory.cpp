#include <map>
#include <sstream>

#include "tests/stories/together/ActivityStory.h"

namespace
{
/// The expected result when the player starts an activity during another one.
///
/// - Rows: the current activity. `Away` means that another page is open.
/// - Columns: the activity that the player starts. `*` means by accepting an invitation.
/// - Cells: the activities afterwards, joined by `+`, then the dialog that opened. `?` asks whether to end
///   the fight, `?loot` whether to lose its loot. `!` is an error, with the activity that prevents the
///   change.
constexpr char ExpectedResults[] = R"(
-          Fight                 GroupLobby            *GroupFight     ClanEvent       *ClanEvent      BossFight       *BossFight      RaidLobby            *Raid            Task
Task       Fight                 Task+GroupLobby       GroupFight      ClanEvent       ClanEvent       BossFight       BossFight       Task+RaidLobby       Raid             Task
Fight      Fight                 Fight                 GroupFight?     ClanEvent?      ClanEvent       BossFight       BossFight       FightAway!fight      Raid?            Task?loot
FightAway  Fight                 Fight                 GroupFight?     ClanEvent?      ClanEvent       BossFight       BossFight       FightAway!fight      Raid?            Task?loot
GroupLobby Fight                 GroupLobby            GroupFight      ClanEvent?      ClanEvent       BossFight       BossFight       GroupLobby!fight     GroupLobby!fight Task
GroupFight GroupFight            GroupFight            GroupFight      ClanEvent?      ClanEvent       BossFight       BossFight       GroupFightAway!fight GroupFight       Task
ClanEvent  Lobby+ClanEvent!event Lobby+ClanEvent!event ClanEvent       ClanEvent!event ClanEvent!event ClanEvent!event ClanEvent!event ClanEvent!event      ClanEvent!event  ClanEvent!event
BossFight  Fight                 GroupLobby+BossFight  BossFight       ClanEvent       ClanEvent       BossFight!boss  BossFight       BossFight!boss       Raid             Task?
RaidLobby  Lobby+RaidLobby!raid  Lobby+RaidLobby!raid  RaidLobby       RaidLobby!raid  RaidLobby!raid  RaidLobby!raid  RaidLobby!raid  RaidLobby!raid       RaidLobby!raid   Task+RaidLobby
Raid       Raid                  Raid                  Raid            Raid            Raid!raid       Raid            Raid!raid       Raid                 Raid!raid        Raid
)";

using TableRow = std::vector<std::string>;

TableRow SplitWords(const std::string &line)
{
    std::istringstream words(line);
    return {std::istream_iterator<std::string>(words), {}};
}

/// Returns the rows of `ExpectedResults`. The first row has the column titles.
std::vector<TableRow> ReadTable()
{
    std::vector<TableRow> rows;
    std::istringstream lines(ExpectedResults);
    for (std::string line; std::getline(lines, line);)
        if (!line.empty())
            rows.push_back(SplitWords(line));
    return rows;
}

std::vector<TableRow> ReadRows()
{
    auto rows = ReadTable();
    rows.erase(rows.begin());
    return rows;
}

Activity Named(const std::string &name)
{
    using enum Activity;
    static const std::map<std::string, Activity> activities{{"Task", Task},
                                                            {"Fight", Fight},
                                                            {"FightAway", Fight},
                                                            {"GroupLobby", GroupLobby},
                                                            {"GroupFight", GroupFight},
                                                            {"ClanEvent", ClanEvent},
                                                            {"BossFight", ClanBossFight},
                                                            {"RaidLobby", RaidLobby},
                                                            {"Raid", Raid}};
    return activities.at(name);
}

/// Begins one activity, and then tries to begin each of the others while the first one is running. The
/// parameter is a row of `ExpectedResults`: the name of the first activity, and the expected results.
class ActivityChangesStory : public ActivityStory, public testing::WithParamInterface<TableRow>
{
protected:
    std::string DescribeResult()
    {
        const std::pair<const char *, const char *> dialogMarks[] = {
            {"join_party_invite_confirmation", ""},
            {"are_you_sure_you_want_to_start_clan_event", ""},
            {"doing_this_will_cancel_combat_short", "?"},
            {"looted_items_would_be_lost", "?loot"},
            {"leave_combat_group_before_doing_that", "!fight"},
            {"leave_monster_first", "!fight"},
            {"leave_minigame_before_doing_this", "!event"},
            {"leave_clan_boss_fight_before_doing_that", "!boss"},
            {"leave_raid_party_first", "!raid"},
            {"cant_do_that_while_in_raid", "!raid"}};
        auto ending = CurrentActivities();
        std::ranges::replace(ending, ' ', '+');
        for (const auto &text : dialogTexts) {
            const auto *mark =
                std::ranges::find(dialogMarks, text, [](const auto &entry) { return Text(entry.first); });
            ending += mark == std::end(dialogMarks) ? '"' + text + '"' : mark->second;
        }
        return ending;
    }
};
} // namespace

TEST_P(ActivityChangesStory, StartingAnotherActivityHasTheExpectedResult)
{
    Play(Ann());
    const auto next = ReadTable().front();
    for (size_t i = 1; i < next.size(); ++i) {
        SCOPED_TRACE(next[i]);
        Begin(Named(GetParam().front()));
        if (GetParam().front() == "FightAway")
            GoTo(Content::HomePage);
        const auto loot = CountLoot();
        dialogTexts.clear();
        next[i].starts_with('*') ? JoinBots(Named(next[i].substr(1))) : Begin(Named(next[i]));
        EXPECT_EQ(DescribeResult(), GetParam()[i]);
        if (!GetParam()[i].ends_with("?loot"))
            EXPECT_GE(CountLoot(), loot);
        ExpectSynchronized();

        LeaveAllExceptTask();
        EXPECT_TRUE(Frame().IsActive() && NavigationManager::Instance().SelectTab(Content::Inventory));
        ExpectSynchronized();
    }
}

INSTANTIATE_TEST_SUITE_P(From, ActivityChangesStory, testing::ValuesIn(ReadRows()),
                         [](const auto &row) { return row.param.front(); });
