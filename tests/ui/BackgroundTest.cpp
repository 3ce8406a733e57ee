/*
 * Checks the picture behind the game in two parts. The first steps the clock through the fades of
 * the background manager, which go to black, swap the picture and brighten again. The second
 * paints the player's own picture and tint onto a small canvas and reads back one pixel.
 */
#include <gtest/gtest.h>

#include <QBuffer>
#include <QPainter>

#include "data/settings/SettingsManager.h"
#include "engine/PersistentData.h"
#include "engine/Preferences.h"
#include "ui/look/CustomGraphicsManager.h"
#include "ui/look/GameBackgroundManager.h"

namespace
{
class Background : public testing::Test
{
protected:
    // The members exist by now, so the background is already attached to `root` when that becomes
    // active.
    Background() { root.SetActive(true); }

    // Gives the picture, the brightness that it is heading for in percent, and the length of the
    // fade in seconds, cut to one decimal.
    std::string Shown() const
    {
        return background.image.Icon() + " " +
               std::to_string(int(std::lround(background.image.Value() * 100))) + " in " +
               std::to_string(background.image.AnimationSeconds()).substr(0, 3);
    }

    ViewModel root;
    GameBackgroundManager background{&root};
};
} // namespace

TEST_F(Background, FadesToBlackThenToTheNextPicture)
{
    EXPECT_EQ(Shown(), "lobby 100 in 0.0");
    background.SetBackground(BackgroundType::Game);
    // Asking for the same background again must not disturb the fade that is under way.
    background.SetBackground(BackgroundType::Game);
    EXPECT_EQ(Shown(), "lobby 0 in 0.5");
    Clock::Step(0.5);
    EXPECT_EQ(Shown(), "coast 65 in 2.0");
}

TEST_F(Background, NewFadeStopsThePreviousOne)
{
    background.SetBackground(BackgroundType::Raids);
    Clock::Step(0.4);
    background.SetBackground(BackgroundType::Game);
    // At 0.6 s the first fade would have been over and the raids shown. The second one began at
    // 0.4 s and ends at 0.9 s.
    Clock::Step(0.2);
    EXPECT_EQ(background.image.Icon(), "lobby");
    Clock::Step(0.3);
    EXPECT_EQ(background.image.Icon(), "coast");
}

TEST_F(Background, BrightnessAppliesImmediatelyAndNotToTheLobby)
{
    background.SetBrightness(40);
    EXPECT_EQ(Shown(), "lobby 40 in 0.0");
    background.SetBackground(BackgroundType::BossFights);
    Clock::Step(0.5);
    EXPECT_EQ(Shown(), "dusk 40 in 2.0");
    background.SetBackground(BackgroundType::Lobby);
    Clock::Step(0.5);
    EXPECT_EQ(Shown(), "lobby 100 in 2.0");
}

TEST(CustomGraphicsManager, ShowsThePlayersPictureWithTheChosenTint)
{
    // Every call creates a new manager, which has to pick up the current file and preferences. The
    // canvas stays green if nothing is painted.
    const auto paintedColor = [] {
        CustomGraphicsManager graphics;
        graphics.setSize({8, 8});
        QImage canvas(8, 8, QImage::Format_ARGB32);
        canvas.fill(Qt::green);
        if (graphics.isVisible()) {
            QPainter painter(&canvas);
            graphics.paint(&painter);
        }
        return canvas.pixelColor(4, 4).name().toStdString();
    };
    EXPECT_EQ(paintedColor(), "#00ff00");

    QImage white(2, 2, QImage::Format_RGB32);
    white.fill(Qt::white);
    QBuffer file;
    ASSERT_TRUE(white.save(&file, "PNG"));
    PersistentData::Write(CustomGraphicsManager::CustomBackgroundPath().filename(),
                          file.data().toStdString());
    EXPECT_EQ(paintedColor(), "#ffffff");

    // Alpha comes last: `#00f8` is blue with alpha 0x88, or 136, which leaves 255 - 136 = 119 =
    // 0x77 of the white's red and green. `#ff0000ff` is therefore red, though `QColor` itself
    // would read the alpha first and see blue. `#ff00` is fully transparent, and the last two are
    // not colours, so the picture stays white.
    for (const auto &[text, color] :
         {std::pair("#f00", "#ff0000"), std::pair("#00f8", "#7777ff"), std::pair("#0000ff", "#0000ff"),
          std::pair("#ff0000ff", "#ff0000"), std::pair("olive", "#808000"), std::pair("#ff00", "#ffffff"),
          std::pair("#12345", "#ffffff"), std::pair("no colour", "#ffffff")}) {
        Preferences::SetString(CustomGraphicsManager::CustomHexPlayerPref, text);
        EXPECT_EQ(paintedColor(), color) << text;
    }

    Preferences::SetString(CustomGraphicsManager::CustomHexPlayerPref, "#0000ff");
    // Without the picture, the tint alone must still cover the canvas.
    Preferences::SetInt(CustomGraphicsManager::UseBackgroundImagePlayerPref, 0);
    EXPECT_EQ(paintedColor(), "#0000ff");

    // Preferences and files outlive the test, so they are removed for the next one.
    Preferences::DeleteAll();
    PersistentData::Delete(CustomGraphicsManager::CustomBackgroundPath().filename());
}
