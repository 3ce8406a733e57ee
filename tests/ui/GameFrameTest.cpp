#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QKeyEvent>

#include "tests/Picture.h"
#include "tests/Texts.h"
#include "ui/GameBackgroundManager.h"
#include "ui/GameFrame.h"

namespace
{
template<class Base>
class Sample : public Base
{
public:
    template<class... Args>
    Sample(Screen *above, QString view, Args... args) : Base(above, args...), view(std::move(view))
    {
    }
    QString View() const override { return QUrl::fromLocalFile(TESTS "/ui/frame/" + view).toString(); }

private:
    QString view;
};

const auto Window = QUrl::fromLocalFile(TESTS "/ui/frame/Window.qml");

constexpr auto Texts = R"(sample_total_level,Total level: 612
sample_potions,Potions
sample_quests,Quests
sample_chat,Chat
sample_menu,Menu
sample_level,Level: 47
sample_experience,"Experience: 118,402.5 / 126,022"
sample_copper_ore,Copper ore
sample_tin_ore,Tin ore
sample_quay_slate,Quay slate
sample_bog_iron,Bog iron
sample_sea_coal,Sea coal
sample_herring_silver,Herring silver
sample_tide_amber,Tide amber
sample_jade,Kelpie jade
sample_cobalt,Storm cobalt
sample_note,11 XP / 4 seconds
sample_reason,Unlocks at level 52
sample_veins,Shore veins
sample_galleries,Deep galleries
sample_gemstones,Gemstones
)";

constexpr auto Pages = {
    Content::HomePage,    Content::Inventory,    Content::Combat,      Content::Exterminating,
    Content::Raids,       Content::Woodcutting,  Content::Fishing,     Content::Mining,
    Content::Foraging,    Content::Farming,      Content::Smelting,    Content::Smithing,
    Content::Carpentry,   Content::Crafting,     Content::Cooking,     Content::Brewing,
    Content::Enchanting,  Content::Agility,      Content::Plundering,  Content::Guild,
    Content::LocalMarket, Content::PlayerMarket, Content::Leaderboards};

/// The frame with all its places filled, opened at the page for mining.
struct FilledFrame {
    Screen root;
    GameBackgroundManager background{&root};
    GameFrame frame{&root};
    Screen panel{&frame};

    FilledFrame()
    {
        frame.header.Add<Sample<Screen>>("Header.qml");
        frame.header.Add<Sample<Screen>>("HeaderButtons.qml");
        frame.sidePanel.Add<Sample<Screen>>("SidePanel.qml");
        for (const auto content : Pages)
            frame.navigation.AddPage<Sample<ContentPage>>("Page.qml", content)
                .Panels()
                ->SetupRuntimeContent(
                    {{"sample_veins", &panel}, {"sample_galleries", &panel}, {"sample_gemstones", &panel}});
        root.SetActive(true);
        background.SetBackground(BackgroundType::Game);
        Clock::Step(0.5);
        frame.navigation.SelectTab(Content::Mining);
    }

    QVariantMap Properties(bool phone)
    {
        return {{"background", QVariant::fromValue<Screen *>(&background)},
                {"frame", QVariant::fromValue<Screen *>(&frame)},
                {"phone", phone}};
    }
};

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
        EXPECT_EQ(TakePicture(name, Window, filled.Properties(phone), size).size(), size);
    }
};
} // namespace

TEST_F(GameFramePictures, English)
{
    UseEnglish(Texts);
    TakeAll("english");
}

TEST_F(GameFramePictures, LongTexts)
{
    UseLongTexts(Texts);
    TakeAll("long");
}

TEST(GameFrame, OpensPagesByKeyboard)
{
    FilledFrame filled;
    const auto window = ShowView(Window, filled.Properties(false));
    window->requestActivate();
    const auto type = [&](int key) {
        for (const auto kind : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(kind, key, Qt::NoModifier);
            QCoreApplication::sendEvent(window.get(), &event);
        }
    };
    // past the four buttons of the header
    for (int i = 0; i < 5; ++i)
        type(Qt::Key_Tab);
    type(Qt::Key_Down);
    type(Qt::Key_Return);
    EXPECT_EQ(filled.frame.navigation.ActiveContent(), Content::Inventory);

    for (size_t i = 2; i < Pages.size(); ++i)
        type(Qt::Key_Down);
    type(Qt::Key_Space);
    EXPECT_EQ(filled.frame.navigation.ActiveContent(), Content::Leaderboards);
    EXPECT_EQ(filled.frame.navigation.tabScroll.Position(), filled.frame.navigation.tabScroll.End());
}
