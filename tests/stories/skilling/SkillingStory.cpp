#include <QQuickItem>

#include "data/items/ItemDatabase.h"
#include "engine/LocalizationManager.h"
#include "screens/player/LevelUpPopup.h"
#include "screens/skilling/MissingIngredientsPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "screens/tutorial/FTUEPopup.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "tests/Texts.h"
#include "tests/stories/lobby/LobbyStory.h"
#include "ui/popups/ConfirmationPopup.h"

namespace
{
enum SampleItem { CopperOre = 1, TinOre = 2, BronzeBar = 3, CopperPickaxe = 11, DelverStew = 20 };

std::int64_t Owned(int itemId)
{
    return PlayerData::Instance().GetItemAmount(itemId);
}

class SkillingStory : public LobbyStory
{
protected:
    static SkillingContentPage &Page() { return ActivePage<SkillingContentPage>(); }
    static UITask &Tile(int taskId = 0) { return *Page().FindTile(taskId); }

    void StartTaskWith(const Widget &widget)
    {
        Click(widget);
        ASSERT_TRUE(WaitUntil([] { return TaskManager::Instance().ActiveTask.has_value(); }));
        cycleEnd = Clock::Now() + 0.001;
    }

    /// Expects that the player receives the product exactly at the end of a cycle of that length.
    void CompleteCycle(double seconds, int product = CopperOre)
    {
        const auto before = Owned(product);
        cycleEnd += seconds;
        AdvanceTime(cycleEnd - 0.02 - Clock::Now());
        ASSERT_EQ(ann.GetItemAmount(product), before);
        AdvanceTime(0.02);
        ASSERT_EQ(ann.GetItemAmount(product), before + 1);
        ASSERT_TRUE(WaitUntil([&] { return Owned(product) == before + 1; }));
    }

    Player &ann = AddPlayer("Ann");

private:
    double cycleEnd = 0;
};
} // namespace

TEST_F(SkillingStory, TheFirstOreTakesSevenClicksWithoutTheTutorial)
{
    Click(Form().playAsGuest);
    ASSERT_TRUE(ReachesModeChoice());
    Click(Lobby().modeSelection.defaultMode);
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(ReachesGame());
    Click(Popup<FTUEPopup>().declineTutorial);
    Click(Popup<ConfirmationPopup>().accept);
    Click(TabOf(Content::Mining));
    StartTaskWith(Tile().button);
    AdvanceTime(8.1);
    EXPECT_TRUE(WaitUntil([] { return Owned(CopperOre) == 2; })) << "the task continues by itself";
}

TEST_F(SkillingStory, MinesCopperUpToTheSecondLevel)
{
    Play(ann);
    Open(Content::Mining);
    EXPECT_TRUE(Sees("11 XP / 4 s"));
    TakeScreenshotNow("skilling-page");

    StartTaskWith(Tile().button);
    EXPECT_EQ(Tile().Task.Name, "copper_ore");
    AdvanceTime(2.5);
    EXPECT_NEAR(Tile().progress.Value(), 2.5 / 4, 0.02);
    TakeScreenshotNow("skilling-running");

    CompleteCycle(4);
    AdvanceTime(0.45);
    EXPECT_TRUE(Sees("1 owned"));
    EXPECT_TRUE(Sees("Experience: 11.0 / 75"));
    TakeScreenshotNow("skilling-drop");

    for (int cycle = 2; cycle <= 6; ++cycle)
        CompleteCycle(4);
    EXPECT_FALSE(Popup<LevelUpPopup>().IsOpen());
    CompleteCycle(4);
    AdvanceTime(0.6);
    EXPECT_TRUE(Sees("7 owned"));
    EXPECT_TRUE(Sees("Experience: 77.0 / 151"));
    EXPECT_TRUE(Sees("Level: 2"));
    EXPECT_TRUE(Popup<LevelUpPopup>().IsOpen());
    EXPECT_EQ(Popup<LevelUpPopup>().text.Text(),
              LocalizationManager::GetLocalizedValue("level_up_message", "1", "2", "Mining"));
    TakeScreenshotNow("skilling-level-up");
}

TEST_F(SkillingStory, ASwipeDoesNotStartATask)
{
    Play(ann);
    UsePhone();
    Open(Content::Mining);
    const auto tile = Input().At(Tile().button);
    const auto touchAndMove = [&](const std::vector<QPoint> &movements) {
        Input().Touch(tile);
        for (const auto movement : movements)
            Input().Slide(tile + movement);
        Input().Lift();
        Synchronize();
        return TaskManager::Instance().ActiveTask.has_value();
    };
    EXPECT_FALSE(touchAndMove({{0, -100}}));
    EXPECT_FALSE(touchAndMove({{100, 0}}));
    EXPECT_FALSE(touchAndMove({{0, -100}, {0, 0}}));
    EXPECT_TRUE(touchAndMove({{30, -30}})) << "a finger may move a little during a tap";
}

TEST_F(SkillingStory, MinesFasterWithAPickaxe)
{
    ann.Equipment.PutOn(ItemDatabase::GetItem(CopperPickaxe));
    Play(ann);
    Open(Content::Mining);
    EXPECT_TRUE(Sees("11 XP / 3.8 s"));
    StartTaskWith(Tile().button);
    EXPECT_EQ(TaskManager::Instance().ActiveTask->CurrentTaskTimeWithModifiers, 3840);
    CompleteCycle(3.84);
}

TEST_F(SkillingStory, AStewGivesMoreExperience)
{
    ann.AddItem(DelverStew, 2);
    Play(ann);
    Open(Content::Mining);
    Click(Tile().button);
    AdvanceTime(0.2);
    TakeScreenshotNow("skilling-consumables");
    StartTaskWith(Popup<ConfirmationPopup>().accept);

    CompleteCycle(4);
    EXPECT_TRUE(Sees("11.5 XP / 4 s"));
    EXPECT_TRUE(Sees("Experience: 11.5 / 75"));
    EXPECT_EQ(Owned(DelverStew), 1);

    CompleteCycle(4);
    EXPECT_FALSE(Sees("11.5 XP / 4 s")) << "no stew is left";
    EXPECT_EQ(ann.GetItemAmount(DelverStew), 0);
}

TEST_F(SkillingStory, SmeltsUntilTheOreRunsOut)
{
    ann.AddItem(CopperOre, 3);
    ann.AddItem(TinOre, 1);
    Play(ann);
    Open(Content::Smelting);
    StartTaskWith(Tile().button);
    AdvanceTime(2);
    TakeScreenshotNow("skilling-costs");

    CompleteCycle(3.5, BronzeBar);
    AdvanceTime(0.5);
    EXPECT_FALSE(Tile().progress.IsVisible());
    EXPECT_TRUE(Sees("Tin ore: 1 (0)"));
    TakeScreenshotNow("skilling-ran-out");

    Click(Tile().button);
    AdvanceTime(0.2);
    auto &missing = Popup<MissingIngredientsPopup>();
    ASSERT_EQ(missing.items.Size(), 1u);
    EXPECT_EQ(missing.items[0].nameText.Text(), "Tin ore");
    EXPECT_TRUE(Sees("x1"));
    TakeScreenshotNow("skilling-missing-materials");
}

TEST_F(SkillingStory, CanBeUsedByKeyboardAndKeepsItsFocus)
{
    ann.SetLevel(Skill::Brewing, 34);
    Play(ann);
    Open(Content::Brewing);
    auto &input = Input();
    const auto focusIsOn = [&](int taskId) {
        return Window().activeFocusItem()->property("text").toString().toStdString() ==
               Tile(taskId).button.Text();
    };
    for (int tabs = 0; tabs < 60 && !focusIsOn(0); ++tabs)
        input.Type(Qt::Key_Tab);
    input.Type(Qt::Key_Down, 2);
    EXPECT_TRUE(focusIsOn(6));
    input.Type(Qt::Key_Right);
    EXPECT_TRUE(focusIsOn(7));
    input.Type(Qt::Key_Return);
    EXPECT_TRUE(Popup<MissingIngredientsPopup>().IsOpen());
    input.Type(Qt::Key_Escape);

    const auto position = input.At(Tile(7).button);
    EXPECT_GT(Page().taskPanels[0].scroll.Position().y(), 0);
    Open(Content::Mining);
    Open(Content::Brewing);
    EXPECT_EQ(input.At(Tile(7).button), position);
}

TEST_F(SkillingStory, ShowsEveryPageOnDesktopAndPhone)
{
    for (const auto &[skill, experience] : OrderedMap(ann.Experiences))
        ann.SetLevel(skill, 24);
    for (const int itemId : {1, 2, 3, 4, 6, 8, 9, 10, 19, 69, 225, 273})
        ann.AddItem(itemId, 1'250);
    Play(ann);
    Window();
    auto &navigation = NavigationManager::Instance();
    const auto takeScreenshots = [&](const std::string &nameSuffix) {
        for (ContentPage &page : navigation.contentPages) {
            // Skips the Exterminating page, which has no tasks. `ExterminatingStory` tests it.
            if (!qobject_cast<SkillingContentPage *>(&page) || page.ContentType() == Content::Exterminating)
                continue;
            navigation.SelectTab(page.ContentType());
            AdvanceTime(0.6);
            EXPECT_TRUE(Sees(QString::fromStdString(Tile().info.Text())));
            TakeScreenshotNow(QString::fromStdString("skill-" + EnumName(page.ContentType()) + nameSuffix));
        }
    };
    takeScreenshots("");
    UseLongTexts();
    UsePhone();
    takeScreenshots("-phone-long");
}
