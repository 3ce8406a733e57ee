#include <gtest/gtest.h>

#include <cmath>

#include "tests/Picture.h"
#include "tests/Project.h"
#include "ui/look/IconTable.h"
#include "ui/look/Theme.h"

namespace
{
double Brightness(const QColor &color)
{
    const auto part = [](double value) {
        return value <= 0.04045 ? value / 12.92 : std::pow((value + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * part(color.redF()) + 0.7152 * part(color.greenF()) + 0.0722 * part(color.blueF());
}

double Contrast(const QColor &a, const QColor &b)
{
    const auto [dark, light] = std::minmax({Brightness(a), Brightness(b)});
    return (light + 0.05) / (dark + 0.05);
}

/// Walks across the picture from `position` in steps of `step`. Returns the thickness in pixels of each light
/// line on the way, and 0 for a blurred line.
std::vector<int> Thicknesses(const QImage &picture, QPoint position, QPoint step)
{
    std::vector<int> found;
    int thickness = 0;
    for (; picture.rect().contains(position); position += step) {
        const int light = qGray(picture.pixel(position));
        if (light > 2 && light < 253)
            found.push_back(0);
        if (light >= 253)
            ++thickness;
        else if (thickness > 0)
            found.push_back(std::exchange(thickness, 0));
    }
    return found;
}
} // namespace

TEST(Theme, TextColoursHaveEnoughContrastOnAllSurfaces)
{
    for (const QString surface : {"panel", "raised", "hover", "activeFill"})
        for (const QString text : {"text", "secondaryText", "muted", "accentText", "info", "success",
                                   "danger", "warning", "magic"})
            EXPECT_GE(Contrast(Theme::Color(surface), Theme::Color(text)), 4.5)
                << text.toStdString() << " on " << surface.toStdString();
    EXPECT_GE(Contrast(Theme::Color("accent"), Theme::Color("textOnAccent")), 4.5);
}

TEST(IconTable, FindsIconAndMaterialByTheWordsOfAName)
{
    const std::tuple<QString, QString, QString> cases[] = {
        {"ItemIcons/copper_ore", "ore", "copper"},
        {"ItemIcons/coal_ore", "coal-pile", "coal"},
        {"itemicons/IRON_BAR", "metal-bar", "iron"},
        {"ItemIcons/raw_brookfin", "salmon", "fish"},
        {"ItemIcons/raw_turkey_leg", "meat", "flesh"},
        {"ItemIcons/cape_mining_tier_1", "cape", "berry"},
        {"ItemIcons/common_mining_scroll", "tied-scroll", "paper"},
        {"ItemIcons/gold_amulet", "gem-pendant", "gold"},
        {"SkillTaskIcons/mining", "mining", "honey"},
        {"SkillTaskIcons/Mining", "mining", "honey"},
        {"Combat/ash_dragon", "dragon-head", "ember"},
        {"cog", "cog", "iron"},
        {"settings", "cog", "iron"},
        {"ItemIcons/something_new", "knapsack", "iron"},
    };
    for (const auto &[name, icon, iconPalette] : cases) {
        const auto found = IconTable::Find(name);
        EXPECT_EQ(found.icon, icon) << name.toStdString();
        EXPECT_EQ(found.iconPalette, iconPalette) << name.toStdString();
    }
}

TEST(Lines, AreEquallyThickAtEveryWindowSize)
{
    for (const auto &[size, thickness] : {std::pair{QSize(1250, 700), 1},
                                          {QSize(1280, 720), 1},
                                          {QSize(1366, 768), 1},
                                          {QSize(1778, 1000), 1},
                                          {QSize(1920, 1080), 2}}) {
        const auto picture = TakePicture("lines", Project::Url("tests/ui/Lines.qml"), {}, size);
        const double scale = size.height() / 720.0;
        for (int i = 0; i < 17; ++i) {
            const QPoint corner(int(37 * i * scale), int(37 * i * scale));
            const int middle = int(15 * scale);
            SCOPED_TRACE(std::to_string(size.height()) + " high, number " + std::to_string(i));
            const auto part = picture.copy(QRect(corner, QSize(37, 60) * scale));
            EXPECT_EQ(Thicknesses(part, {middle, 0}, {0, 1}), std::vector(5, thickness));
            EXPECT_EQ(Thicknesses(part, {0, middle}, {1, 0}), std::vector(2, thickness));
        }
    }
}
