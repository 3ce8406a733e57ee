#include <gtest/gtest.h>

#include "engine/Scenes.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"

namespace
{
using First = BarePopup<HardPopup::LootInfoPopup>;
using Second = BarePopup<HardPopup::QuestsPopup>;

struct PopupManagerTest : testing::Test {
    PopupManager popups;
    BaseHardPopup *first;
    BaseHardPopup *second;

    PopupManagerTest()
    {
        popups.SetActive(true);
        popups.Register<First, Second>();
        first = popups.GetPopup<First>();
        second = popups.GetPopup<Second>();
    }
    ~PopupManagerTest() override { TutorialState::SetStage(FTUEStage::Completed); }

    void Open(BaseHardPopup *popup) { popups.SetupHardPopup(popup->Popup()).Show(); }
    bool HasBackground() { return popups.Background()->IsActive(); }
};

/// The popups that should be open after a series of steps. The last one is on top.
struct Model {
    std::vector<BaseHardPopup *> open;

    void Leave(BaseHardPopup *popup) { std::erase(open, popup); }
    void Enter(BaseHardPopup *popup)
    {
        Leave(popup);
        open.push_back(popup);
    }
};
} // namespace

TEST_F(PopupManagerTest, AnyOrderOfOpeningHidingAndClosingEndsRight)
{
    // Tests all sequences of five steps. Each step opens, hides or closes one of two popups, or lets half of
    // an animation pass. A sequence is encoded as a number in base 7.
    const int steps = 7, length = 5, orders = 16807;
    for (int order = 0; order < orders; ++order) {
        Model model;
        for (int rest = order, i = 0; i < length; ++i, rest /= steps) {
            const int step = rest % steps;
            auto *popup = step % 2 ? first : second;
            if (step == 6) {
                Clock::Step(0.05);
            } else if (step / 2 == 0) {
                Open(popup);
                model.Enter(popup);
            } else {
                step / 2 == 1 ? popup->Hide() : popup->Close();
                model.Leave(popup);
            }
        }
        Clock::Step(0.2);
        for (auto *popup : {first, second}) {
            const bool open = std::ranges::find(model.open, popup) != model.open.end();
            ASSERT_EQ(popup->IsVisible(), open) << order;
            ASSERT_EQ(popup->IsActive(), open) << order;
            ASSERT_EQ(popups.PopupIsActive(popup->Popup()), open) << order;
        }
        ASSERT_EQ(HasBackground(), !model.open.empty()) << order;
        ASSERT_EQ(popups.GetMostRecentlyOpenedPopup(), model.open.empty() ? nullptr : model.open.back())
            << order;
        if (!model.open.empty())
            ASSERT_LT(popups.Background()->Order(), model.open.back()->Order()) << order;
        popups.CloseAllActivePopups();
    }
}

TEST_F(PopupManagerTest, TheBackgroundGoesBackBehindAPopupThatHasANoticeAboveIt)
{
    using MessageKind = BarePopup<HardPopup::LevelUpPopup>;
    popups.Register<MessageKind>();
    auto *notice = popups.GetPopup<MessageKind>();
    notice->UseBlockingBackground = false;
    for (auto *popup : {first, static_cast<BaseHardPopup *>(notice), second})
        Open(popup);
    second->Close();
    EXPECT_TRUE(HasBackground());
    EXPECT_LT(popups.Background()->Order(), first->Order());
    EXPECT_LT(first->Order(), notice->Order());
}

TEST_F(PopupManagerTest, ClosingTellsOnceAndMayOpenThePopupAgain)
{
    int closed = 0, told = 0;
    const auto follow = BaseHardPopup::OnClosePopup.Subscribe([&](HardPopup) { ++told; });
    Open(first);
    first->SetUpCloseAction([&] {
        ++closed;
        first->Hide(); // has no effect, because the popup is already closing
        Open(first);
    });
    first->Hide();
    Clock::Step(0.1);
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(told, 1);
    EXPECT_TRUE(first->IsOpen());
    first->Close();
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(told, 2);
}

TEST_F(PopupManagerTest, ReturnsThePopupOnTopUnchanged)
{
    int asked = 0;
    const auto follow = popups.OnOpenPopup.Subscribe([&](HardPopup) { ++asked; });
    Open(first);
    popups.SetupHardPopup(first->Popup(), true);
    EXPECT_TRUE(first->IsOpen());
    EXPECT_EQ(asked, 1);
    popups.SetupHardPopup(second->Popup(), true).Show();
    EXPECT_FALSE(first->IsOpen());
    Clock::Step(0.1);
    EXPECT_FALSE(first->IsActive());
}

TEST_F(PopupManagerTest, APopupShownAgainWithoutBeingAskedForCountsAsOpen)
{
    Open(first);
    first->Close();
    first->Show();
    EXPECT_TRUE(popups.PopupIsActive(first->Popup()));
}

TEST_F(PopupManagerTest, ACloseButtonClosesItsScreenOrElseThePopupAround)
{
    Screen panel(first);
    CloseButton cross;
    Open(first);
    cross.Setup(panel, &panel);
    cross.click();
    EXPECT_FALSE(panel.IsActive());
    EXPECT_TRUE(first->IsOpen());
    cross.Setup(panel, nullptr);
    cross.click();
    EXPECT_FALSE(first->IsOpen());
    EXPECT_TRUE(first->IsActive()) << "it shrinks first";
}

TEST_F(PopupManagerTest, RefusesAPopupThatIsNotRegistered)
{
    int asked = 0;
    const auto follow = popups.OnOpenPopup.Subscribe([&](HardPopup) { ++asked; });
    EXPECT_THROW(popups.SetupHardPopup(HardPopup::EULAPopup), std::invalid_argument);
    EXPECT_THROW(popups.SetupHardPopup<BarePopup<HardPopup::EULAPopup>>(), std::invalid_argument);
    EXPECT_EQ(asked, 0);
}

TEST_F(PopupManagerTest, EscapeAndClicksOutsideCloseWhatAllowsIt)
{
    Open(first);
    second->CloseOnAnyClick = true;
    Open(second);
    popups.tap();
    Clock::Step(0.1);
    popups.Background()->click(); // the release of the same click
    EXPECT_FALSE(second->IsActive());
    EXPECT_TRUE(first->IsOpen());

    Clock::Step(0.5);
    TutorialState::SetStage(FTUEStage::MiningStage);
    popups.Background()->click();
    first->CanCloseWithEsc = false;
    popups.pressEscape();
    EXPECT_TRUE(first->IsOpen());

    TutorialState::SetStage(FTUEStage::Completed);
    popups.Background()->click();
    EXPECT_FALSE(first->IsOpen());
}

TEST_F(PopupManagerTest, AChangeOfScenesClosesAllButWhatStays)
{
    second->KeepWhenAllClose = true;
    Open(first);
    Open(second);
    Scenes::OnActiveSceneChanged();
    EXPECT_FALSE(first->IsActive());
    EXPECT_TRUE(second->IsOpen());
    EXPECT_TRUE(HasBackground());
    second->Close();
    EXPECT_FALSE(HasBackground());
}

TEST_F(PopupManagerTest, WhatRefusesToHideStaysWithItsBackground)
{
    first->CanCloseAtAll = false;
    Open(first);
    Open(second);
    popups.ClearActivePopups();
    Clock::Step(0.2);
    EXPECT_FALSE(second->IsActive());
    EXPECT_TRUE(popups.PopupIsActive(first->Popup()));
    EXPECT_TRUE(HasBackground());
}

TEST_F(PopupManagerTest, TemporarilyHiddenComesBack)
{
    Open(first);
    Clock::Step(0.1);
    first->TemporarilyHide();
    EXPECT_FALSE(first->IsVisible());
    EXPECT_EQ(first->window.Scale(), 0);
    EXPECT_TRUE(popups.PopupIsActive(first->Popup()));
    first->Show();
    Clock::Step(0.1);
    EXPECT_TRUE(first->IsVisible());
}

TEST_F(PopupManagerTest, AnIdHasOnePopup)
{
    struct Rival : First {
    };
    EXPECT_THROW(popups.Register<Rival>(), std::logic_error);
    EXPECT_EQ(popups.GetPopup(first->Popup()), first);

    const auto &rival = popups.Replace<Rival>();
    Open(first);
    EXPECT_TRUE(rival.IsOpen());
    EXPECT_FALSE(first->IsOpen());
}
