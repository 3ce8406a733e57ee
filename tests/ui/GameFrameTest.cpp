#include "tests/Texts.h"
#include "tests/ui/FilledFrame.h"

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
        FilledFrame filled;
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

TEST(GameFrame, AFingerHitsATabEvenJustBesideIt)
{
    FilledFrame filled;
    const auto window = filled.Show({1000, 450}, true);
    auto &tab = filled.frame.navigation.ActivePage()->Panels()->tabs[1].button;
    const auto place = tab.Place().toRect();
    ASSERT_LT(place.height(), 44);
    QTest::mouseClick(window.get(), Qt::LeftButton, {}, {place.center().x(), place.top() - 1});
    EXPECT_TRUE(tab.IsSelected());
}

TEST(GameFrame, OpensPagesByKeyboard)
{
    FilledFrame filled;
    const auto window = filled.Show();
    const auto type = [&](Qt::Key key) { QTest::keyClick(window.get(), key); };
    // past the four buttons of the header and the one that shows all pages
    for (int i = 0; i < 6; ++i)
        type(Qt::Key_Tab);
    type(Qt::Key_Down);
    type(Qt::Key_Return);
    EXPECT_EQ(filled.frame.navigation.ActiveContent(), Content::Inventory);

    for (size_t i = 2; i < SamplePages.size(); ++i)
        type(Qt::Key_Down);
    type(Qt::Key_Space);
    EXPECT_EQ(filled.frame.navigation.ActiveContent(), Content::Leaderboards);
    EXPECT_EQ(filled.frame.navigation.tabScroll.Position(), filled.frame.navigation.tabScroll.End());
}
