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
struct ExpectedPopups {
    std::vector<BaseHardPopup *> open;

    void Remove(BaseHardPopup *popup) { std::erase(open, popup); }
    void MoveToTop(BaseHardPopup *popup)
    {
        Remove(popup);
        open.push_back(popup);
    }
};
} // namespace

TEST_F(PopupManagerTest, AnyOrderOfOpeningHidingAndClosingWorks)
{
    // Tests all sequences of five steps. Each step opens, hides or closes one of two popups, or lets half of
    // an animation pass. A sequence is encoded as a number in base 7.
    const int steps = 7, length = 5, sequences = 16807;
    for (int sequence = 0; sequence < sequences; ++sequence) {
        ExpectedPopups expected;
        for (int rest = sequence, i = 0; i < length; ++i, rest /= steps) {
            const int step = rest % steps;
            auto *popup = step % 2 ? first : second;
            if (step == 6) {
                Clock::Step(0.05);
            } else if (step / 2 == 0) {
                Open(popup);
                expected.MoveToTop(popup);
            } else {
                step / 2 == 1 ? popup->Hide() : popup->Close();
                expected.Remove(popup);
            }
        }
        Clock::Step(0.2);
        for (auto *popup : {first, second}) {
            const bool open = std::ranges::find(expected.open, popup) != expected.open.end();
            ASSERT_EQ(popup->IsVisible(), open) << sequence;
            ASSERT_EQ(popup->IsActive(), open) << sequence;
            ASSERT_EQ(popups.PopupIsActive(popup->Popup()), open) << sequence;
        }
        ASSERT_EQ(HasBackground(), !expected.open.empty()) << sequence;
        ASSERT_EQ(popups.GetMostRecentlyOpenedPopup(), expected.open.empty() ? nullptr : expected.open.back())
            << sequence;
        if (!expected.open.empty())
            ASSERT_LT(popups.Background()->StackingOrder(), expected.open.back()->StackingOrder())
                << sequence;
        popups.CloseAllActivePopups();
    }
}

TEST_F(PopupManagerTest, BackgroundStaysBehindAPopupThatIsBelowANotice)
{
    using NoticePopup = BarePopup<HardPopup::LevelUpPopup>;
    popups.Register<NoticePopup>();
    auto *notice = popups.GetPopup<NoticePopup>();
    notice->UseBlockingBackground = false;
    for (auto *popup : {first, static_cast<BaseHardPopup *>(notice), second})
        Open(popup);
    second->Close();
    EXPECT_TRUE(HasBackground());
    EXPECT_LT(popups.Background()->StackingOrder(), first->StackingOrder());
    EXPECT_LT(first->StackingOrder(), notice->StackingOrder());
}

TEST_F(PopupManagerTest, ClosingNotifiesOnceAndMayOpenThePopupAgain)
{
    int closed = 0, notifications = 0;
    const auto subscription = BaseHardPopup::OnClosePopup.Subscribe([&](HardPopup) { ++notifications; });
    Open(first);
    first->SetUpCloseAction([&] {
        ++closed;
        first->Hide(); // has no effect, because the popup is already closing
        Open(first);
    });
    first->Hide();
    Clock::Step(0.1);
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(notifications, 1);
    EXPECT_TRUE(first->IsOpen());
    first->Close();
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(notifications, 2);
}

TEST_F(PopupManagerTest, SetupOfTheTopPopupHasNoEffect)
{
    int openings = 0;
    const auto subscription = popups.OnOpenPopup.Subscribe([&](HardPopup) { ++openings; });
    Open(first);
    popups.SetupHardPopup(first->Popup(), true);
    EXPECT_TRUE(first->IsOpen());
    EXPECT_EQ(openings, 1);
    popups.SetupHardPopup(second->Popup(), true).Show();
    EXPECT_FALSE(first->IsOpen());
    Clock::Step(0.1);
    EXPECT_FALSE(first->IsActive());
}

TEST_F(PopupManagerTest, PopupShownDirectlyCountsAsOpen)
{
    Open(first);
    first->Close();
    first->Show();
    EXPECT_TRUE(popups.PopupIsActive(first->Popup()));
}

TEST_F(PopupManagerTest, CloseButtonClosesItsScreenOrTheSurroundingPopup)
{
    ViewModel panel(first);
    CloseButton cross;
    Open(first);
    cross.Setup(panel, &panel);
    cross.click();
    EXPECT_FALSE(panel.IsActive());
    EXPECT_TRUE(first->IsOpen());
    cross.Setup(panel, nullptr);
    cross.click();
    EXPECT_FALSE(first->IsOpen());
    EXPECT_TRUE(first->IsActive()) << "it is still being animated";
}

TEST_F(PopupManagerTest, RejectsAPopupThatIsNotRegistered)
{
    int openings = 0;
    const auto subscription = popups.OnOpenPopup.Subscribe([&](HardPopup) { ++openings; });
    EXPECT_THROW(popups.SetupHardPopup(HardPopup::EULAPopup), std::invalid_argument);
    EXPECT_THROW(popups.SetupHardPopup<BarePopup<HardPopup::EULAPopup>>(), std::invalid_argument);
    EXPECT_EQ(openings, 0);
}

TEST_F(PopupManagerTest, EscapeAndBackgroundClicksCloseOnlyPopupsThatAllowIt)
{
    Open(first);
    second->CloseOnAnyClick = true;
    Open(second);
    popups.OnWindowPress();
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

TEST_F(PopupManagerTest, ChangingScenesClosesAllPopupsExceptPermanentOnes)
{
    second->KeepWhenAllClose = true;
    Open(first);
    Open(second);
    Scenes::OnSceneCreated();
    EXPECT_FALSE(first->IsActive());
    EXPECT_TRUE(second->IsOpen());
    EXPECT_TRUE(HasBackground());
    second->Close();
    EXPECT_FALSE(HasBackground());
}

TEST_F(PopupManagerTest, PopupThatCannotCloseKeepsItsBackground)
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

TEST_F(PopupManagerTest, ShowsATemporarilyHiddenPopupAgain)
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

TEST_F(PopupManagerTest, OnlyOnePopupPerIdentifier)
{
    struct Duplicate : First {
    };
    EXPECT_THROW(popups.Register<Duplicate>(), std::logic_error);
    EXPECT_EQ(popups.GetPopup(first->Popup()), first);

    const auto &duplicate = popups.Replace<Duplicate>();
    Open(first);
    EXPECT_TRUE(duplicate.IsOpen());
    EXPECT_FALSE(first->IsOpen());
}
