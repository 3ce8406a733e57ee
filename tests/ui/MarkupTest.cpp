#include <gtest/gtest.h>

#include "ui/look/Theme.h"
#include "ui/text/Markup.h"

TEST(Markup, InterpretsOnlyTheGamesOwnTags)
{
    const auto danger = Theme::Color("danger").name();
    const auto success = Theme::Color("success").name();
    const std::pair<QString, QString> cases[] = {
        {"Salt and bread", "Salt and bread"},
        {"Salt & bread", "Salt &amp; bread"},
        {"one<br>two<b>three</b>", "one<br>two<b>three</b>"},
        {"<color=#FF5252>low</color>", "<font color=\"" + danger + "\">low</font>"},
        {"<color=\"success\">ready</color>", "<font color=\"" + success + "\">ready</font>"},
        {"<size=21>big</size>", "<font size=\"5\">big</font>"},
        {"<img src=\"http://a/b.png\">", "&lt;img src=\"http://a/b.png\"&gt;"},
        {"<a href='x'>5 < 6</a>", "&lt;a href='x'&gt;5 &lt; 6&lt;/a&gt;"},
        {"<sprite name=\"x\"><script>\">", "<img src=\"image://look/icon/48/x\" width=\"18\" height=\"18\" "
                                           "align=\"middle\">&lt;script&gt;\"&gt;"},
    };
    for (const auto &[markup, styled] : cases)
        EXPECT_EQ(Markup::ToStyledText(markup).toStdString(), styled.toStdString());
}

TEST(Markup, EscapedTextIsShownUnchanged)
{
    for (const std::string text : {"<b>loud</b>", "&lt;b&gt;", "a & b < c", "<sprite name=cog>"}) {
        const auto styled = Markup::ToStyledText(QString::fromStdString("By: " + Markup::Escape(text)));
        auto shown = styled;
        shown.replace("&lt;", "<").replace("&gt;", ">").replace("&amp;", "&");
        EXPECT_EQ(shown.toStdString(), "By: " + text);
        EXPECT_FALSE(styled.contains('<'));
    }
}

TEST(Markup, PlainTextHasNoTags)
{
    EXPECT_EQ(Markup::ToPlainText("<color=red><b>5</b></color> &lt; 6<br><i>& &amp;lt;").toStdString(),
              "5 < 6\n<i>& &lt;");
}
