#include "tests/Texts.h"
#include "tests/ui/SampleGameFrame.h"

namespace
{
class GameFramePictures : public testing::Test
{
protected:
    void TearDown() override { UseEnglish(); }

    void TakeAll(const QString &language)
    {
        Take("frame-" + language, {1280, 720});
        Take("frame-large-" + language, {1920, 1080});
        Take("frame-wide-" + language, {1720, 720});
        Take("frame-phone-" + language, {2400, 1080}, true);
    }

private:
    void Take(const QString &name, QSize size, bool phone = false)
    {
        SampleGameFrame filled;
        EXPECT_EQ(TakePicture(name, *filled.Show(size, phone)).size(), size);
    }
};
} // namespace

TEST_F(GameFramePictures, English)
{
    UseEnglish(SampleTexts);
    TakeAll("english");
}

TEST_F(GameFramePictures, LongTexts)
{
    UseLongTexts(SampleTexts);
    TakeAll("long");
}

TEST(GameFrame, TouchJustBesideATabSelectsIt)
{
    SampleGameFrame filled;
    const auto window = filled.Show({1000, 450}, true);
    auto &tab = filled.frame.navigation.ActivePage()->Panels()->tabs[1].button;
    const auto bounds = tab.Bounds().toRect();
    ASSERT_LT(bounds.height(), 44);
    QTest::mouseClick(window.get(), Qt::LeftButton, {}, {bounds.center().x(), bounds.top() - 1});
    EXPECT_TRUE(tab.IsSelected());
}

TEST(GameFrame, OpenedPageGetsTheKeyboardFocus)
{
    SampleGameFrame filled;
    const auto window = filled.Show();
    const auto &navigation = filled.frame.navigation;
    const auto type = [&](Qt::Key key) {
        QTest::keyClick(window.get(), key);
        QCoreApplication::processEvents();
    };
    const auto focused = [&] { return window->activeFocusItem()->property("text").toString().toStdString(); };

    // No control has the focus at first, so no key activates one by accident.
    EXPECT_EQ(focused(), "");
    type(Qt::Key_Tab);
    EXPECT_EQ(focused(), "sample_veins");

    // In the list of pages at the left edge, the Tab key reaches only the open page. The arrow keys reach the
    // others.
    type(Qt::Key_Backtab);
    EXPECT_EQ(focused(), "mining");
    type(Qt::Key_Down);
    type(Qt::Key_Return);
    EXPECT_EQ(navigation.ActiveContent(), Content::Foraging);
    EXPECT_EQ(focused(), "sample_veins");
    EXPECT_TRUE(window->activeFocusItem()->property("visualFocus").toBool());

    type(Qt::Key_Backtab);
    for (size_t i = 0; i < SamplePages.size(); ++i)
        type(Qt::Key_Down);
    type(Qt::Key_Space);
    EXPECT_EQ(navigation.ActiveContent(), Content::Leaderboards);
    EXPECT_EQ(navigation.tabScroll.Position(), navigation.tabScroll.End());
}
