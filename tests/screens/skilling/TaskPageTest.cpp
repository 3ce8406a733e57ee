/*
 * Checks how task pages turn lists of tasks into panels, tiles and tabs, and how they show the
 * trained skill. A test opens a page through the fixture and usually replaces its tasks, which
 * rebuilds the tiles. Tiles can then be reached by panel, by stored position or by task id, and
 * these differ once tasks are disabled or grouped. The later tests switch between pages to check
 * what is refreshed or locked on a visit.
 */
#include "data/settings/SettingsDatabase.h"
#include "screens/skilling/MultiDocumentTaskSetup.h"
#include "screens/skilling/UITaskBrewing.h"
#include "screens/skilling/UITaskWeaponUpgrade.h"
#include "tests/LogLines.h"
#include "tests/screens/skilling/TaskPagesFixture.h"
#include "ui/navigation/TutorialState.h"

using TaskPageTest = TaskPagesFixture;
using Names = std::vector<std::string>;

namespace
{
Names TaskNames(TaskPanel &panel)
{
    Names names;
    for (const UITask &tile : panel.tiles)
        names.push_back(tile.Task.Name);
    return names;
}
} // namespace

TEST_F(TaskPageTest, LeavesCellsOfDisabledTasksEmptyExceptAtTheEnd)
{
    auto &page = Open(TaskType::Mining);
    std::vector<JobTask> tasks(7);
    tasks[2].Disabled = tasks[6].Disabled = true;
    UseTasks(TaskType::Mining, tasks);

    ASSERT_EQ(page.taskPanels.Size(), 1u);
    auto &panel = page.taskPanels[0];
    std::vector<QPointF> corners;
    for (int tile = 0; tile < int(panel.tiles.Size()); ++tile)
        corners.push_back(panel.tileArea(tile, 640, 3, 150).topLeft());
    // Three columns in a width of 640 with gaps of 10 give tiles 200 wide, so columns start at 10,
    // 220 and 430, and rows are 160 apart. Task 2 leaves the third cell of the first row empty.
    // Task 6 is last and takes no cell, so two rows remain: 2 * 150 + 3 * 10 = 330.
    EXPECT_EQ(corners, (std::vector<QPointF>{{10, -10}, {220, -10}, {10, -170}, {220, -170}, {430, -170}}));
    EXPECT_EQ(panel.height(5, 3, 150), 330);
    EXPECT_FALSE(page.StoredUITasks.Contains(2));
    EXPECT_EQ(page.StoredUITasks.At(3)->Task.TaskId, 3);
}

TEST_F(TaskPageTest, CreatesATileForEachKindAndStopsAtAnUnknownOne)
{
    auto &page = Open(TaskType::Crafting);
    // Costs, the weapon type and the Brewing skill each select a kind of tile, and Brewing takes
    // precedence over the weapon type. No tile exists for the task with enemy health, so creation
    // stops there and the plain task after it gets none.
    UseTasks(TaskType::Crafting, {{},
                                  {.Costs = {{1, 1}}},
                                  {.IdentifiableType = "crafting_weapon", .Costs = {{1, 1}}},
                                  {.Skill = Skill::Brewing, .IdentifiableType = "crafting_weapon"},
                                  {.EnemyHealth = 5},
                                  {}});
    Names kinds;
    for (const UITask &tile : page.taskPanels[0].tiles)
        kinds.push_back(typeid(tile).name());
    EXPECT_EQ(kinds, (Names{typeid(UITask).name(), typeid(UITaskWithCosts).name(),
                            typeid(UITaskWeaponUpgrade).name(), typeid(UITaskBrewing).name()}));
}

TEST_F(TaskPageTest, GroupsTasksIntoTabsInTheOrderOfTheirFirstAppearance)
{
    auto &page = Open(TaskType::Smithing);
    page.UseCustomSetup<MultiDocumentTaskSetup>();
    // Builds tabs from the regular tasks first, so that the next call has earlier tabs to remove.
    game.tasks.SetupTasks(TaskDatabase::Tasks);
    // "stray" has no type and "old" is disabled, so neither gets a tab. The stored order follows
    // the tabs: pike, lance, helm. Lance is therefore at position 1 although it comes last in this
    // list, while helm keeps id 3.
    UseTasks(TaskType::Smithing, {{.Name = "pike", .IdentifiableType = "spears"},
                                  {.Name = "stray"},
                                  {.Name = "old", .IdentifiableType = "silver", .Disabled = true},
                                  {.Name = "helm", .IdentifiableType = "armour"},
                                  {.Name = "lance", .IdentifiableType = "spears"}});

    auto &tabs = page.Panels()->tabs;
    ASSERT_EQ(tabs.Size(), 2u) << "the earlier tabs are gone";
    EXPECT_EQ(tabs[0].name.Text(), "Spears");
    EXPECT_EQ(TaskNames(page.taskPanels[0]), (Names{"pike", "lance"}));
    EXPECT_EQ(TaskNames(page.taskPanels[1]), Names{"helm"});
    EXPECT_EQ(page.StoredUITasks.At(1)->Task.Name, "lance") << "by position";
    EXPECT_EQ(page.FindTile(3)->Task.Name, "helm") << "by id";
    EXPECT_EQ(page.FindTile(2), nullptr);

    // Only tiles on the selected tab are active.
    EXPECT_FALSE(TileOf(page, "helm").IsActive());
    tabs[1].button.click();
    EXPECT_TRUE(TileOf(page, "helm").IsActive());
    EXPECT_FALSE(TileOf(page, "pike").IsActive());
}

TEST_F(TaskPageTest, SkipsTaskTypesWithoutAPage)
{
    // Must exist before the page is opened, because the line is logged during the setup.
    const LogLines log;
    const auto &page = Open(TaskType::Mining);
    EXPECT_EQ(log.Count("Content page for Woodcutting not found"), 1);
    EXPECT_EQ(page.StoredUITasks.At(0)->Task.Name, "copper_ore");
}

TEST_F(TaskPageTest, ShowsTheLevelOfTheSkillThatItTrains)
{
    auto &skills = game.player.Skills;
    const auto &page = Open(TaskType::Smelting);
    skills.AddExperience(Skill::Smithing, 1179.3f, false);
    // Smelting trains Smithing, so experience in Mining must not affect this page.
    skills.AddExperience(Skill::Mining, 5, false);
    EXPECT_EQ(page.level.Text(), "Level: 11");
    EXPECT_EQ(page.experience.Text(), "Experience: 1,179.3 / 1,294");
    // The bar measures progress within level 11 only; 1,179.3 / 1,294 would be about 0.91.
    EXPECT_NEAR(page.progress.Value(), 0.25, 0.001);

    Open(TaskType::Mining);
    // The level changes while another page is open, so the Smelting page must be up to date when
    // it is selected again.
    skills.SetLevel(Skill::Smithing, SettingsDatabase::SharedSettings().MaxSkillLevel);
    navigation.SelectTab(Content::Smelting);
    EXPECT_EQ(page.experience.Text().find('/'), std::string::npos) << "there is no next level";
    EXPECT_EQ(page.progress.Value(), 1);
}

TEST_F(TaskPageTest, LocksScrollingOnTheFirstVisitInTheTutorial)
{
    auto &mining = Open(TaskType::Mining);
    auto &smelting = Open(TaskType::Smelting);
    // Leaves a third page open, so that both selections below really change the tab.
    Open(TaskType::Fishing);
    TutorialState::SetStage(FTUEStage::MiningStage);
    navigation.SelectTab(Content::Smelting);
    EXPECT_FALSE(smelting.taskPanels[0].scroll.IsLocked()) << "pages of recipes never do";
    navigation.SelectTab(Content::Mining);
    EXPECT_TRUE(mining.taskPanels[0].scroll.IsLocked());
    // Completing the tutorial unlocks the open page at once, without another visit.
    TutorialState::SetStage(FTUEStage::Completed);
    EXPECT_FALSE(mining.taskPanels[0].scroll.IsLocked());
}
