#include <gtest/gtest.h>

#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "engine/Preferences.h"
#include "ui/widgets/HighlightableUI.h"
#include "ui/widgets/PatchNotesButtonLogic.h"

TEST(HighlightableUITest, IsHighlightedAtTheEndOfTheFrameUnlessDeactivated)
{
    HighlightableUI grid;
    grid.Activate();
    EXPECT_FALSE(grid.IsHighlighted());
    Clock::Step(0.01);
    EXPECT_TRUE(grid.IsHighlighted());
    grid.Deactivate();
    EXPECT_FALSE(grid.IsHighlighted());
    grid.Activate();
    grid.Deactivate();
    Clock::Step(0.01);
    EXPECT_FALSE(grid.IsHighlighted());
}

namespace
{
class PatchNotesTest : public testing::Test
{
protected:
    ~PatchNotesTest() override
    {
        Application::SetVersion(version);
        GameTime::Reset();
    }

    /// Whether the patch notes are marked as new after a restart of the game.
    static bool ArePatchNotesNew()
    {
        ButtonOpenLink button;
        NewContentFloatingBubble bubble;
        const PatchNotesButtonLogic logic(button, bubble);
        return bubble.IsVisible();
    }

    const std::string version = Application::Version();
};
} // namespace

TEST_F(PatchNotesTest, AreNewAfterAReleaseUntilThePlayerHasSeenThem)
{
    for (const auto &[number, isNew] : {std::pair("1.3400", true),
                                        {"1.3401", false},
                                        {"1.400", false},
                                        {"3400", false},
                                        {"1.13400", false}}) {
        Application::SetVersion(number);
        EXPECT_EQ(ArePatchNotesNew(), isNew) << number;
    }
    Application::SetVersion("1.3400");
    NewContentFloatingBubble bubble;
    bubble.SetUniqueIdentifier("update_1.3400");
    bubble.StopShowingDate = DateTime(2030, 1, 1);
    GameTime::Set(DateTime(2030, 1, 2));
    bubble.Setup();
    EXPECT_FALSE(bubble.IsVisible());
    bubble.MarkAsSeen();
    EXPECT_EQ(Preferences::GetInt("update_1.3400"), 1);
    EXPECT_FALSE(ArePatchNotesNew());
}
