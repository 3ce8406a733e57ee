#include <gtest/gtest.h>

#include <QFont>
#include <QFontMetricsF>
#include <QGlyphRun>
#include <QRawFont>
#include <QTextLayout>

#include "ui/look/Fonts.h"

namespace
{
/// Returns the font family that Qt uses to draw the text if the game requests `requestedFamily`.
std::string FamilyThatDraws(const QString &text, const QString &requestedFamily)
{
    QTextLayout layout(text, QFont(requestedFamily));
    layout.beginLayout();
    layout.createLine();
    layout.endLayout();
    const auto runs = layout.glyphRuns();
    return runs.size() == 1 ? runs.front().rawFont().familyName().toStdString() : "";
}
} // namespace

TEST(Fonts, ChangeWithTheLanguage)
{
    Fonts::Load();
    const struct {
        Language language;
        const char *text;
        std::string region;
    } changes[] = {{Language::Japanese, "日本語", "JP"},
                   {Language::Korean, "한국어", "KR"},
                   {Language::Japanese, "海", "JP"},
                   {Language::Korean, "海", "KR"}};
    for (const auto &[language, text, region] : changes) {
        Fonts::UseLanguage(language);
        EXPECT_EQ(FamilyThatDraws(text, "Lato"), "Noto Sans CJK " + region) << text;
        EXPECT_EQ(FamilyThatDraws(text, "Vollkorn"), "Noto Serif CJK " + region) << text;
    }
    Fonts::UseLanguage(Language::English);
}

TEST(Fonts, HaveLinesOneEmHigh)
{
    Fonts::Load();
    QFont font("Lato");
    font.setPixelSize(100);
    for (const auto weight : {QFont::Normal, QFont::Medium, QFont::Bold, QFont::Black}) {
        font.setWeight(weight);
        EXPECT_NEAR(QFontMetricsF(font).height(), 100, 1) << weight;
    }
}
