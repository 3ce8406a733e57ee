#include <gtest/gtest-spi.h>
#include <gtest/gtest.h>

#include "data/items/Item.h"
#include "engine/LocalizationManager.h"
#include "tests/InputSimulator.h"
#include "tests/Picture.h"
#include "tests/Project.h"
#include "tests/Texts.h"
#include "ui/Rows.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/text/Markup.h"
#include "ui/widgets/AmountPicker.h"
#include "ui/widgets/CostRow.h"
#include "ui/widgets/MemberRow.h"

namespace
{
/// Widgets that several features use, with sample data.
struct SharedRows : testing::Test {
    ViewModel page;
    Rows<CostRow> costs{&page};
    Rows<MemberRow> members{&page};
    AmountPicker amount;
    Item ore;

    void SetUp() override
    {
        UseEnglish();
        ore.Name = "copper_ore";
        page.SetActive(true);
    }
    void TearDown() override { UseEnglish(); }

    std::unique_ptr<QQuickView> Show(bool phone)
    {
        return ShowView(Project::Url("tests/ui/SharedRows.qml"),
                        {{"costs", QVariant::fromValue<QObject *>(&costs)},
                         {"members", QVariant::fromValue<QObject *>(&members)},
                         {"amount", QVariant::fromValue<QObject *>(&amount)},
                         {"phone", phone}},
                        phone ? QSize(2000, 900) : QSize(1280, 720));
    }
};
} // namespace

TEST_F(SharedRows, CostRowReplacesItsPreviousContent)
{
    auto &row = costs.Add();
    const auto shown = [&] { return row.picture.Icon() + '|' + row.label.Text() + '|' + row.mark.Icon(); };
    row.ShowByPicture(ore, 1200, false);
    EXPECT_EQ(shown(), "ItemIcons/copper_ore|1.2K|cross");
    EXPECT_EQ(row.label.Color(), GraphicalAssets::NegativeColour);
    row.ShowByName(ore, 1200, true);
    EXPECT_EQ(shown(), "|Copper ore: 1,200|tick");
    row.ShowLevel(Skill::Mining, 30, false);
    EXPECT_EQ(shown(), "SkillTaskIcons/Mining|30|cross");
    row.ShowWithOwned(ore, 40, 40);
    EXPECT_EQ(shown(), "|Copper ore: 40 (40)|");
    EXPECT_EQ(row.label.Color(), GraphicalAssets::PositiveColourBright);
}

TEST_F(SharedRows, InputSimulatorSeesWhetherANameWasEscaped)
{
    auto &label = costs.Add().label;
    const auto window = Show(false);
    const InputSimulator input(*window);
    label.SetMarkup("<b>Bo</b> & Co");
    EXPECT_TRUE(input.Sees("Bo & Co"));
    label.SetMarkup("<b>Bo</b>");
    EXPECT_FALSE(input.Sees("<b>Bo</b>"));
    label.SetMarkup(Markup::Escape("<b>Bo</b>"));
    EXPECT_TRUE(input.Sees("<b>Bo</b>"));
}

TEST_F(SharedRows, InputSimulatorRejectsWidgetsWithoutAView)
{
    const auto window = Show(false);
    EXPECT_NONFATAL_FAILURE(InputSimulator(*window).Click(Widget()), "is not in the window");
}

TEST_F(SharedRows, MemberRowShowsThePlainNameAndTheStatus)
{
    auto &row = members.Add();
    row.SetName("<b>Bo</b>");
    row.SetMark(MemberRow::Mark::NotReady);
    const auto window = Show(false);
    const InputSimulator input(*window);
    EXPECT_TRUE(input.Sees("<b>Bo</b>"));
    EXPECT_TRUE(input.Sees("Not ready"));
    EXPECT_TRUE(input.Sees("Max"));

    UseLongTexts();
    EXPECT_EQ(row.status.Text(), LocalizationManager::GetLocalizedValue("mark_not_ready"));
    row.SetMark(MemberRow::Mark::FreePlace);
    UseEnglish();
    EXPECT_EQ(row.status.Text(), "");
}

TEST_F(SharedRows, AreDrawnForDesktopAndPhone)
{
    UseLongTexts();
    amount.Setup(AmountPicker::InventoryRules, {.Max = 2'000'000'000}, 1'234'567'890);
    costs.Add().ShowWithOwned(ore, 40, 1250);
    costs.Add().ShowByName(ore, 1200, false);
    costs.Add().ShowByPicture(ore, 1200, true);
    costs.Add().ShowLevel(Skill::Mining, 30, false);
    for (int mark = 0; mark <= int(MemberRow::Mark::FreePlace); ++mark) {
        auto &row = members.Add();
        row.SetName(mark % 3 ? "Brannoc Teel" : "12. Maren of the Far Northern Skerries - Deputy");
        row.SetMark(MemberRow::Mark(mark));
        row.button.SetInteractable(mark > 0);
    }
    TakePicture("shared-rows", *Show(false));
    TakePicture("shared-rows-phone", *Show(true));
}
