#pragma once

#include <gtest/gtest.h>

#include <QTest>

#include "tests/Picture.h"
#include "tests/Project.h"
#include "tests/SteppedAnimations.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/SoftPopupManager.h"

/// A screen that is drawn by a QML file in tests/ui/frame/, instead of its usual view.
template<class Base>
class Sample : public Base
{
public:
    template<class... Args>
    Sample(ViewModel *parent, QString view, Args... args) : Base(parent, args...), view(std::move(view))
    {
    }
    QString View() const override { return Project::Url("tests/ui/frame/" + view).toString(); }

private:
    QString view;
};

inline constexpr auto SampleTexts = R"(sample_total_level,Total level: 612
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
sample_language,Language
sample_message,Your inventory is full. Make room and try again.
sample_question,Your items stay in the clan vault. You can join another clan tomorrow.
sample_stay,Stay
sample_leave,Leave the clan
sample_name,Name your loadout
sample_hint,"Tasks finish <b>15% faster</b> while the draught lasts, also when you are away."
sample_clan,Clan
sample_credits,You collected 14 clan credits.
sample_drop,The tarn serpent dropped a rare item: <b>Wisp lantern</b>. Collect it before you leave.
)";

inline constexpr auto SamplePages = {
    Content::HomePage,    Content::Inventory,    Content::Combat,      Content::Exterminating,
    Content::Raids,       Content::Woodcutting,  Content::Fishing,     Content::Mining,
    Content::Foraging,    Content::Farming,      Content::Smelting,    Content::Smithing,
    Content::Carpentry,   Content::Crafting,     Content::Cooking,     Content::Brewing,
    Content::Enchanting,  Content::Agility,      Content::Plundering,  Content::Guild,
    Content::LocalMarket, Content::PlayerMarket, Content::Leaderboards};

/// The game's frame with sample content in all its parts. The mining page is open.
struct SampleGameFrame {
    SteppedAnimations animations;
    ViewModel root;
    GameBackgroundManager background{&root};
    GameFrame frame{&root};
    ViewModel panel{&frame};
    PopupManager popups{&root};
    SoftPopupManager toasts{&root};

    SampleGameFrame()
    {
        frame.status.Add<Sample<ViewModel>>("Header.qml");
        frame.header.Add<Sample<ViewModel>>("HeaderButtons.qml");
        frame.sidePanel.Add<Sample<ViewModel>>("SidePanel.qml");
        for (const auto content : SamplePages)
            frame.navigation.AddPage<Sample<ContentPage>>("Page.qml", content)
                .Panels()
                ->SetupRuntimeContent(
                    {{"sample_veins", &panel}, {"sample_galleries", &panel}, {"sample_gemstones", &panel}});
        root.SetActive(true);
        background.SetBackground(BackgroundType::Game);
        Clock::Step(0.5);
        frame.navigation.SelectTab(Content::Mining);
    }

    std::unique_ptr<QQuickView> Show(QSize size = {1280, 720}, bool phone = false)
    {
        const QList<QObject *> screens{&background, &frame, &popups, &toasts};
        auto window = ShowView(Project::Url("tests/ui/frame/Window.qml"),
                               {{"screens", QVariant::fromValue(screens)}, {"phone", phone}}, size);
        window->requestActivate();
        EXPECT_TRUE(QTest::qWaitForWindowActive(window.get()));
        return window;
    }
};
