#include <QQuickItem>

#include "engine/OncePerFrame.h"
#include "engine/ResponseWait.h"
#include "tests/Texts.h"
#include "tests/ui/FilledFrame.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/GenericInputFieldPopup.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"
#include "ui/popups/ShortHoverInfoPopup.h"

namespace
{
/// Sends mouse, touch and key events to popups and toasts in a real window.
struct PopupInput : testing::Test {
    FilledFrame game;
    PopupManager &popups = game.popups;
    std::unique_ptr<QQuickView> window;
    std::string answers;

    static constexpr QPoint FishingTab{100, 376}, NewestToast{40, 706};

    void SetUp() override
    {
        UseEnglish(SampleTexts);
        window = game.Show();
    }

    void Ask()
    {
        popups.SetupHardPopup<ConfirmationPopup>().Setup(
            {.confirmAction = [this] { answers += "yes"; }, .declineAction = [this] { answers += "no"; }});
    }
    /// Opens the dialog without input from the player, like a message from the server.
    void AskUnasked()
    {
        OncePerFrame question([this] { Ask(); });
        question.Request();
        Clock::Step(0);
    }
    void ShowToast(const std::string &name, double seconds = 3)
    {
        Popups::ShowToast(
            name, name + " has something to say.",
            {.onClickAction = [this, name] { answers += name; }, .customAnimationTime = seconds});
    }
    static void Wait() { AdvanceTime(0.6); }
    void Click(QPoint place) { QTest::mouseClick(window.get(), Qt::LeftButton, {}, place); }
    void Touch(QPoint place)
    {
        static auto *screen = QTest::createTouchDevice();
        QTest::touchEvent(window.get(), screen).press(0, place);
        QTest::touchEvent(window.get(), screen).release(0, place);
    }
    void Type(Qt::Key key, Qt::KeyboardModifiers modifiers = {})
    {
        QTest::keyClick(window.get(), key, modifiers);
        QCoreApplication::processEvents();
    }
    std::string Focused() const
    {
        return window->activeFocusItem()->property("text").toString().toStdString();
    }
    QPoint Accept() const { return popups.GetPopup<ConfirmationPopup>()->accept.Bounds().center().toPoint(); }
};
} // namespace

TEST_F(PopupInput, OnlyAClickBesideThePopupClosesItAndNoneReachesThePage)
{
    Ask();
    Wait();
    Click({640, 345});
    Wait();
    EXPECT_TRUE(popups.PopupIsActive(HardPopup::ConfirmationPopup));
    Click(FishingTab);
    Wait();
    EXPECT_FALSE(popups.PopupIsActive(HardPopup::ConfirmationPopup));
    EXPECT_EQ(game.frame.navigation.ActiveContent(), Content::Mining);
    Click(FishingTab);
    EXPECT_EQ(game.frame.navigation.ActiveContent(), Content::Fishing);
}

TEST_F(PopupInput, TheSecondPressOfADoubleClickHitsNothingThatTheFirstHasBrought)
{
    const auto &message = *popups.GetPopup<GenericPopup>();
    for (const auto press : {&PopupInput::Click, &PopupInput::Touch}) {
        popups.SetupHardPopup<ConfirmationPopup>().Setup(
            {.confirmAction = [] { Popups::ShowMessage("Hello"); }});
        Wait();
        const auto place = Accept(); // the only button of the message is at the same position
        for (const double pause : {0.06, 0.3}) {
            (this->*press)(place);
            AdvanceTime(pause);
        }
        EXPECT_TRUE(message.IsOpen());
        Wait();
        (this->*press)(place);
        EXPECT_FALSE(message.IsOpen());
        Wait();
    }
}

TEST_F(PopupInput, ADoubleClickAnswersOneOfTwoQuestions)
{
    popups.SetupHardPopup<ConfirmationPopup>().Setup({.confirmAction = [this] { Ask(); }});
    Wait();
    const auto place = Accept();
    Click(place);
    AdvanceTime(0.4);
    Click(place);
    EXPECT_EQ(answers, "") << "The second one has the same buttons.";
    Wait();
    Click(place);
    EXPECT_EQ(answers, "yes");
}

TEST_F(PopupInput, ADoubleClickRemainsOneWhileTheGameStandsStill)
{
    popups.SetupHardPopup<ConfirmationPopup>().Setup({.confirmAction = [] { Popups::ShowMessage("Hello"); }});
    Wait();
    const auto place = Accept();
    Click(place);
    AdvanceTime(0.05);
    Clock::Step(2); // both clicks happened before this long frame, but the second is processed after it
    Click(place);
    EXPECT_TRUE(popups.GetPopup<GenericPopup>()->IsOpen());
}

TEST_F(PopupInput, TheDarkBehindAPopupIsHitByNoDoubleClickThatHasOpenedIt)
{
    const auto opening = NavigationManager::OnTabChanged.Subscribe([this] { Ask(); });
    for (int press = 0; press < 2; ++press) {
        Click(FishingTab);
        AdvanceTime(0.3);
    }
    EXPECT_TRUE(popups.GetPopup<ConfirmationPopup>()->IsOpen());
}

TEST_F(PopupInput, QuickPressesAllCountWhereNothingNewHasCome)
{
    popups.SetupHardPopup<ConfirmationPopup>().Setup(
        {.confirmAction = [this] { answers += "yes"; }, .closeOnConfirm = false});
    Wait();
    const auto beside = Accept() + QPoint(0, 26); // just outside the button
    for (const auto press : {&PopupInput::Click, &PopupInput::Touch}) {
        answers = "";
        for (const auto &place : {beside, Accept(), Accept(), Accept() + QPoint(9, 5)}) {
            (this->*press)(place);
            AdvanceTime(0.05);
        }
        EXPECT_EQ(answers, "yesyesyes");
    }
}

TEST_F(PopupInput, AQuickMouseReachesWhatHasComeBesideItsLastPress)
{
    popups.SetupHardPopup<ConfirmationPopup>().Setup({.confirmAction = [] { Popups::ShowMessage("Hello"); }});
    Wait();
    const auto place = Accept();
    Click(place + QPoint(0, 10));
    AdvanceTime(0.4);
    Click(place - QPoint(0, 10));
    EXPECT_FALSE(popups.GetPopup<GenericPopup>()->IsOpen());
}

TEST_F(PopupInput, WhatIsOnItsWayOutTakesNoPress)
{
    auto &form = popups.SetupHardPopup<GenericInputFieldPopup>();
    form.Setup("Name", "Bo", 9, [&](const auto &name) {
        answers += name;
        form.Hide();
    });
    Wait();
    const auto confirm = form.confirm.Bounds().center().toPoint();
    Click(confirm);
    AdvanceTime(0.02);
    Click(confirm);
    EXPECT_EQ(answers, "Bo");
}

TEST_F(PopupInput, AQuestionThatComesByItselfTakesNoKeyNorPressThatWasMeantForSomethingElse)
{
    AskUnasked();
    AdvanceTime(0.3);
    for (const auto key : {Qt::Key_Space, Qt::Key_Return, Qt::Key_Escape})
        Type(key);
    Click(Accept());
    Click(FishingTab);
    Wait();
    EXPECT_TRUE(popups.GetPopup<ConfirmationPopup>()->IsOpen());
    EXPECT_EQ(answers, "");
    Type(Qt::Key_Space);
    EXPECT_EQ(answers, "") << "Nobody has turned to it yet.";
    Type(Qt::Key_Tab);
    EXPECT_TRUE(window->activeFocusItem()->property("showFocus").toBool());
    EXPECT_EQ(Focused(), "Cancel") << "and not the cross, which is the last";
    Click(Accept());
    EXPECT_EQ(answers, "yes");
}

TEST_F(PopupInput, WhoeverGoesOnPressingHasNotSeenTheQuestionYet)
{
    AskUnasked();
    for (int press = 0; press < 5; ++press) {
        AdvanceTime(0.3);
        Click(press % 2 ? FishingTab : Accept());
    }
    EXPECT_TRUE(popups.GetPopup<ConfirmationPopup>()->IsOpen());
    EXPECT_EQ(answers, "");
    Wait();
    Click(Accept());
    EXPECT_EQ(answers, "yes");
}

TEST_F(PopupInput, AQuestionThatReplacesAnotherTakesNoPressThatWasMeantForThat)
{
    Ask();
    Wait();
    Ask();
    Click(Accept());
    EXPECT_EQ(answers, "");
    Wait();
    Click(Accept());
    EXPECT_EQ(answers, "yes");
}

TEST_F(PopupInput, NoKeyAnswersAnotherPlayerByAccident)
{
    ResponseWait::OnPress();
    const auto waiting = ResponseWait::OnRequest(); // a request that has nothing to do with the dialog
    popups.SetupHardPopup<ConfirmationPopup>().Setup(
        {.declineAction = [this] { answers += "no"; }, .fromAnother = true});
    Wait();
    Type(Qt::Key_Return);
    EXPECT_EQ(answers, "");
}

TEST_F(PopupInput, ASecondKeyPressClosesNoUnreadMessage)
{
    const auto &message = *popups.GetPopup<GenericPopup>();
    for (const auto key : {Qt::Key_Return, Qt::Key_Space, Qt::Key_Escape}) {
        Popups::ShowMessage("Hello");
        AdvanceTime(0.3);
        Type(key);
        EXPECT_TRUE(message.IsOpen());
        Wait();
        QTest::qSleep(5); // otherwise the key would count as held down
        Type(key);
        EXPECT_FALSE(message.IsOpen());
        Wait();
    }
}

TEST_F(PopupInput, AHintThatComesByItselfLeavesTheKeysToThePage)
{
    for (const auto key : {Qt::Key_Tab, Qt::Key_Backtab, Qt::Key_Down})
        Type(key); // selects a tab of the page below the tooltip
    OncePerFrame hint([this] { popups.SetupHardPopup<ShortHoverInfoPopup>().Setup({300, 300}, "Hello"); });
    hint.Request();
    Clock::Step(0);
    ASSERT_TRUE(popups.GetPopup<ShortHoverInfoPopup>()->IsOpen());
    Type(Qt::Key_Space);
    EXPECT_EQ(game.frame.navigation.ActiveContent(), Content::Foraging);
}

TEST_F(PopupInput, WhoeverTypesGoesOnUntilHeTurnsToWhatHasCome)
{
    auto &form = popups.SetupHardPopup<GenericInputFieldPopup>();
    form.Setup("Name", "", 9, nullptr);
    Wait();
    Type(Qt::Key_A);
    AskUnasked();
    Type(Qt::Key_Space);
    Wait();
    Type(Qt::Key_B);
    EXPECT_EQ(form.input.Text(), "a b");
    Type(Qt::Key_Tab);
    Type(Qt::Key_Return);
    EXPECT_TRUE(form.IsOpen() && popups.GetPopup<ConfirmationPopup>()->IsOpen());
    Type(Qt::Key_Escape);
    Wait();
    EXPECT_EQ(answers, "");
    EXPECT_EQ(Focused(), "Confirm") << "That is where he was going.";
}

TEST_F(PopupInput, EscapeAndThePhonesBackKeyCloseOnePopupEach)
{
    Ask();
    Popups::ShowMessage("Hello");
    Wait();
    Type(Qt::Key_Escape);
    Wait();
    EXPECT_EQ(popups.GetMostRecentlyOpenedPopup()->Popup(), HardPopup::ConfirmationPopup);
    EXPECT_EQ(Focused(), "Cancel");
    Type(Qt::Key_Back);
    Wait();
    EXPECT_EQ(popups.GetMostRecentlyOpenedPopup(), nullptr);
    EXPECT_EQ(answers, "");
}

TEST_F(PopupInput, APopupTakesTheKeyboardKeepsItAndGivesItBack)
{
    Type(Qt::Key_Tab);
    const auto *opener = window->activeFocusItem();
    for (int opening = 0; opening < 2; ++opening) {
        Ask();
        Wait();
        EXPECT_EQ(Focused(), "Cancel");
        for (const auto *next : {"Confirm", "Close", "Cancel"}) {
            Type(Qt::Key_Tab);
            EXPECT_EQ(Focused(), next);
        }
        for (const auto *next : {"Close", "Confirm"}) {
            Type(Qt::Key_Backtab, Qt::ShiftModifier);
            EXPECT_EQ(Focused(), next);
        }
        Type(Qt::Key_Return);
        Wait();
        EXPECT_EQ(window->activeFocusItem(), opener);
    }
    EXPECT_EQ(answers, "yesyes");
}

TEST_F(PopupInput, TheRingShowsWithoutAKeyWhereEnterWouldNotPressTheLitButton)
{
    Ask();
    Wait();
    const auto *safe = window->activeFocusItem();
    EXPECT_EQ(Focused(), "Cancel");
    EXPECT_TRUE(safe->property("showFocus").toBool());
    Type(Qt::Key_Tab);
    EXPECT_FALSE(safe->property("showFocus").toBool());
}

TEST_F(PopupInput, TheRingGoesWhenThePlayerTakesTheMouse)
{
    const auto showsRing = [&] { return window->activeFocusItem()->property("visualFocus").toBool(); };
    Type(Qt::Key_Tab);
    EXPECT_TRUE(showsRing());
    Click(FishingTab);
    Wait();
    EXPECT_EQ(game.frame.navigation.ActiveContent(), Content::Fishing);
    EXPECT_FALSE(showsRing());
    Type(Qt::Key_Tab);
    EXPECT_TRUE(showsRing());
}

TEST_F(PopupInput, ALongTextScrollsToWhatHasTheKeyboard)
{
    popups.SetupHardPopup<ConfirmationPopup>().Setup({.confirmationText = std::string(4000, 'm')});
    Wait();
    Type(Qt::Key_Tab);
    EXPECT_LT(Accept().y(), 680);
}

TEST_F(PopupInput, NoKeyReachesThePageBehindTheLoadingPopup)
{
    Popups::ShowLoading();
    Wait();
    for (int i = 0; i < 8; ++i) {
        Type(Qt::Key_Tab);
        Type(Qt::Key_Return);
        Type(Qt::Key_Escape);
        EXPECT_EQ(Focused(), "");
    }
    EXPECT_TRUE(popups.GetPopup(HardPopup::LoadingPopup)->IsOpen());
}

TEST_F(PopupInput, TheInputPopupIsReadyForTyping)
{
    popups.SetupHardPopup<GenericInputFieldPopup>().Setup("Name", "", 2,
                                                          [&](const auto &text) { answers += text; });
    Wait();
    for (const auto key : {Qt::Key_A, Qt::Key_B, Qt::Key_C, Qt::Key_Return})
        Type(key);
    EXPECT_EQ(answers, "ab");

    popups.SetupHardPopup<GenericInputFieldPopup>().Setup("Message", "A long one", 20, nullptr);
    Wait();
    EXPECT_EQ(Focused(), "A long one") << "the last limit has cut it";
}

TEST_F(PopupInput, AHintLeavesTheKeyboardAloneAndGoesWithAnyPress)
{
    Type(Qt::Key_Tab);
    const auto *focused = window->activeFocusItem();
    auto &hint = popups.SetupHardPopup<ShortHoverInfoPopup>();
    hint.CloseOnAnyClick = true;
    hint.Setup({600, 300}, "Hint");
    Wait();
    EXPECT_EQ(window->activeFocusItem(), focused);
    Touch({700, 28});
    EXPECT_FALSE(hint.IsActive());
}

TEST_F(PopupInput, AToastThatSlidesUnderThePointerTakesNoPress)
{
    ShowToast("Bo");
    Wait();
    ShowToast("Cid");
    for (int press = 0; press < 4; ++press) {
        AdvanceTime(0.15);
        Click(NewestToast);
    }
    EXPECT_EQ(answers, "");
    Wait();
    Click(NewestToast);
    EXPECT_EQ(answers, "Cid");
}

TEST_F(PopupInput, AToastTakesPressesAlsoWhileAnOlderOneLeaves)
{
    ShowToast("Bo", 1);
    Wait();
    ShowToast("Cid");
    AdvanceTime(0.8);
    Click(NewestToast);
    EXPECT_EQ(answers, "Cid");
}

TEST_F(PopupInput, AToastIsTappedAlsoAboveAPopup)
{
    Ask();
    Popups::ShowToast("Clan", "Hello", {.onClickAction = [&] { answers += "toast"; }});
    Wait();
    Click({40, 706});
    EXPECT_EQ(answers, "toast");
    EXPECT_TRUE(popups.GetPopup(HardPopup::ConfirmationPopup)->IsOpen());
}
