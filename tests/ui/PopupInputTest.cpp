#include <QQuickItem>

#include "engine/OncePerFrame.h"
#include "engine/ResponseWait.h"
#include "tests/Texts.h"
#include "tests/ui/SampleGameFrame.h"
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
    SampleGameFrame game;
    PopupManager &popups = game.popups;
    std::unique_ptr<QQuickView> window;
    std::string answers;

    static constexpr QPoint FishingTab{100, 376}, NewestToast{40, 706};

    void SetUp() override
    {
        UseEnglish(SampleTexts);
        window = game.Show();
    }

    void OpenConfirmation()
    {
        popups.SetupHardPopup<ConfirmationPopup>().Setup(
            {.confirmAction = [this] { answers += "yes"; }, .declineAction = [this] { answers += "no"; }});
    }
    /// Opens the dialog without a click or key, like a message from the server.
    void OpenConfirmationUnexpectedly()
    {
        OncePerFrame question([this] { OpenConfirmation(); });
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
    void Click(QPoint position) { QTest::mouseClick(window.get(), Qt::LeftButton, {}, position); }
    void Touch(QPoint position)
    {
        static auto *screen = QTest::createTouchDevice();
        QTest::touchEvent(window.get(), screen).press(0, position);
        QTest::touchEvent(window.get(), screen).release(0, position);
    }
    void Type(Qt::Key key, Qt::KeyboardModifiers modifiers = {})
    {
        QTest::keyClick(window.get(), key, modifiers);
        QCoreApplication::processEvents();
    }
    std::string FocusedText() const
    {
        return window->activeFocusItem()->property("text").toString().toStdString();
    }
    QPoint AcceptButton() const
    {
        return popups.GetPopup<ConfirmationPopup>()->accept.Bounds().center().toPoint();
    }
};
} // namespace

TEST_F(PopupInput, ClickBesideAPopupClosesItAndDoesNotReachThePage)
{
    OpenConfirmation();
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

TEST_F(PopupInput, SecondClickOfADoubleClickIgnoresANewPopup)
{
    const auto &message = *popups.GetPopup<GenericPopup>();
    for (const auto press : {&PopupInput::Click, &PopupInput::Touch}) {
        popups.SetupHardPopup<ConfirmationPopup>().Setup(
            {.confirmAction = [] { Popups::ShowMessage("Hello"); }});
        Wait();
        const auto position = AcceptButton(); // the only button of the message is at the same position
        for (const double pause : {0.06, 0.3}) {
            (this->*press)(position);
            AdvanceTime(pause);
        }
        EXPECT_TRUE(message.IsOpen());
        Wait();
        (this->*press)(position);
        EXPECT_FALSE(message.IsOpen());
        Wait();
    }
}

TEST_F(PopupInput, DoubleClickAnswersOnlyTheFirstOfTwoConfirmations)
{
    popups.SetupHardPopup<ConfirmationPopup>().Setup({.confirmAction = [this] { OpenConfirmation(); }});
    Wait();
    const auto position = AcceptButton();
    Click(position);
    AdvanceTime(0.4);
    Click(position);
    EXPECT_EQ(answers, "") << "The second dialog has the same buttons.";
    Wait();
    Click(position);
    EXPECT_EQ(answers, "yes");
}

TEST_F(PopupInput, DoubleClickIsRecognizedAcrossALongFrame)
{
    popups.SetupHardPopup<ConfirmationPopup>().Setup({.confirmAction = [] { Popups::ShowMessage("Hello"); }});
    Wait();
    const auto position = AcceptButton();
    Click(position);
    AdvanceTime(0.05);
    Clock::Step(2); // both clicks happened before this long frame, but the second is processed after it
    Click(position);
    EXPECT_TRUE(popups.GetPopup<GenericPopup>()->IsOpen());
}

TEST_F(PopupInput, DoubleClickDoesNotCloseThePopupThatItOpens)
{
    const auto opening = NavigationManager::OnTabChanged.Subscribe([this] { OpenConfirmation(); });
    for (int press = 0; press < 2; ++press) {
        Click(FishingTab);
        AdvanceTime(0.3);
    }
    EXPECT_TRUE(popups.GetPopup<ConfirmationPopup>()->IsOpen());
}

TEST_F(PopupInput, QuickClicksOnAnUnchangedButtonAllCount)
{
    popups.SetupHardPopup<ConfirmationPopup>().Setup(
        {.confirmAction = [this] { answers += "yes"; }, .closeOnConfirm = false});
    Wait();
    const auto besideButton = AcceptButton() + QPoint(0, 26); // just outside the button
    for (const auto press : {&PopupInput::Click, &PopupInput::Touch}) {
        answers = "";
        for (const auto &position :
             {besideButton, AcceptButton(), AcceptButton(), AcceptButton() + QPoint(9, 5)}) {
            (this->*press)(position);
            AdvanceTime(0.05);
        }
        EXPECT_EQ(answers, "yesyesyes");
    }
}

TEST_F(PopupInput, QuickMouseClickReachesANewButtonNearby)
{
    popups.SetupHardPopup<ConfirmationPopup>().Setup({.confirmAction = [] { Popups::ShowMessage("Hello"); }});
    Wait();
    const auto position = AcceptButton();
    Click(position + QPoint(0, 10));
    AdvanceTime(0.4);
    Click(position - QPoint(0, 10));
    EXPECT_FALSE(popups.GetPopup<GenericPopup>()->IsOpen());
}

TEST_F(PopupInput, ClosingPopupIgnoresClicks)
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

TEST_F(PopupInput, UnexpectedConfirmationIgnoresKeysAndClicksAtFirst)
{
    OpenConfirmationUnexpectedly();
    AdvanceTime(0.3);
    for (const auto key : {Qt::Key_Space, Qt::Key_Return, Qt::Key_Escape})
        Type(key);
    Click(AcceptButton());
    Click(FishingTab);
    Wait();
    EXPECT_TRUE(popups.GetPopup<ConfirmationPopup>()->IsOpen());
    EXPECT_EQ(answers, "");
    Type(Qt::Key_Space);
    EXPECT_EQ(answers, "") << "No button has the focus yet.";
    Type(Qt::Key_Tab);
    EXPECT_TRUE(window->activeFocusItem()->property("showFocus").toBool());
    EXPECT_EQ(FocusedText(), "Cancel") << "not the close button, which comes last";
    Click(AcceptButton());
    EXPECT_EQ(answers, "yes");
}

TEST_F(PopupInput, RepeatedClicksExtendTheTimeInWhichClicksAreIgnored)
{
    OpenConfirmationUnexpectedly();
    for (int press = 0; press < 5; ++press) {
        AdvanceTime(0.3);
        Click(press % 2 ? FishingTab : AcceptButton());
    }
    EXPECT_TRUE(popups.GetPopup<ConfirmationPopup>()->IsOpen());
    EXPECT_EQ(answers, "");
    Wait();
    Click(AcceptButton());
    EXPECT_EQ(answers, "yes");
}

TEST_F(PopupInput, ReplacedConfirmationIgnoresClicksAtFirst)
{
    OpenConfirmation();
    Wait();
    OpenConfirmation();
    Click(AcceptButton());
    EXPECT_EQ(answers, "");
    Wait();
    Click(AcceptButton());
    EXPECT_EQ(answers, "yes");
}

TEST_F(PopupInput, KeysDoNotAnswerAnotherPlayersQuestionByAccident)
{
    ResponseWait::OnPress();
    const auto waiting =
        ResponseWait::StartIfCausedByPlayer(); // a request that has nothing to do with the dialog
    popups.SetupHardPopup<ConfirmationPopup>().Setup(
        {.declineAction = [this] { answers += "no"; }, .askedByOtherPlayer = true});
    Wait();
    Type(Qt::Key_Return);
    EXPECT_EQ(answers, "");
}

TEST_F(PopupInput, SecondKeyPressDoesNotCloseAnUnreadMessage)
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

TEST_F(PopupInput, UnexpectedTooltipDoesNotTakeKeys)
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

TEST_F(PopupInput, TextFieldKeepsTheFocusWhenAPopupOpensUnexpectedly)
{
    auto &form = popups.SetupHardPopup<GenericInputFieldPopup>();
    form.Setup("Name", "", 9, nullptr);
    Wait();
    Type(Qt::Key_A);
    OpenConfirmationUnexpectedly();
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
    EXPECT_EQ(FocusedText(), "Confirm") << "The Tab key had moved the focus there.";
}

TEST_F(PopupInput, EscapeAndTheBackKeyCloseOnePopupEach)
{
    OpenConfirmation();
    Popups::ShowMessage("Hello");
    Wait();
    Type(Qt::Key_Escape);
    Wait();
    EXPECT_EQ(popups.GetMostRecentlyOpenedPopup()->Popup(), HardPopup::ConfirmationPopup);
    EXPECT_EQ(FocusedText(), "Cancel");
    Type(Qt::Key_Back);
    Wait();
    EXPECT_EQ(popups.GetMostRecentlyOpenedPopup(), nullptr);
    EXPECT_EQ(answers, "");
}

TEST_F(PopupInput, PopupTakesTheKeyboardFocusAndReturnsIt)
{
    Type(Qt::Key_Tab);
    const auto *opener = window->activeFocusItem();
    for (int opening = 0; opening < 2; ++opening) {
        OpenConfirmation();
        Wait();
        EXPECT_EQ(FocusedText(), "Cancel");
        for (const auto *next : {"Confirm", "Close", "Cancel"}) {
            Type(Qt::Key_Tab);
            EXPECT_EQ(FocusedText(), next);
        }
        for (const auto *next : {"Close", "Confirm"}) {
            Type(Qt::Key_Backtab, Qt::ShiftModifier);
            EXPECT_EQ(FocusedText(), next);
        }
        Type(Qt::Key_Return);
        Wait();
        EXPECT_EQ(window->activeFocusItem(), opener);
    }
    EXPECT_EQ(answers, "yesyes");
}

TEST_F(PopupInput, FocusRingIsVisibleIfEnterWouldNotClickTheMainButton)
{
    OpenConfirmation();
    Wait();
    const auto *safe = window->activeFocusItem();
    EXPECT_EQ(FocusedText(), "Cancel");
    EXPECT_TRUE(safe->property("showFocus").toBool());
    Type(Qt::Key_Tab);
    EXPECT_FALSE(safe->property("showFocus").toBool());
}

TEST_F(PopupInput, FocusRingDisappearsWhenThePlayerUsesTheMouse)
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

TEST_F(PopupInput, LongTextScrollsToTheFocusedButton)
{
    popups.SetupHardPopup<ConfirmationPopup>().Setup({.confirmationText = std::string(4000, 'm')});
    Wait();
    Type(Qt::Key_Tab);
    EXPECT_LT(AcceptButton().y(), 680);
}

TEST_F(PopupInput, LoadingPopupBlocksKeysToThePage)
{
    Popups::ShowLoading();
    Wait();
    for (int i = 0; i < 8; ++i) {
        Type(Qt::Key_Tab);
        Type(Qt::Key_Return);
        Type(Qt::Key_Escape);
        EXPECT_EQ(FocusedText(), "");
    }
    EXPECT_TRUE(popups.GetPopup(HardPopup::LoadingPopup)->IsOpen());
}

TEST_F(PopupInput, InputPopupFocusesItsTextField)
{
    popups.SetupHardPopup<GenericInputFieldPopup>().Setup("Name", "", 2,
                                                          [&](const auto &text) { answers += text; });
    Wait();
    for (const auto key : {Qt::Key_A, Qt::Key_B, Qt::Key_C, Qt::Key_Return})
        Type(key);
    EXPECT_EQ(answers, "ab");

    popups.SetupHardPopup<GenericInputFieldPopup>().Setup("Message", "A long one", 20, nullptr);
    Wait();
    EXPECT_EQ(FocusedText(), "A long one") << "the previous limit was applied";
}

TEST_F(PopupInput, TooltipDoesNotTakeTheFocusAndClosesOnAnyClick)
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

TEST_F(PopupInput, MovingToastIgnoresClicks)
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

TEST_F(PopupInput, ToastReactsToClicksWhileAnOlderOneCloses)
{
    ShowToast("Bo", 1);
    Wait();
    ShowToast("Cid");
    AdvanceTime(0.8);
    Click(NewestToast);
    EXPECT_EQ(answers, "Cid");
}

TEST_F(PopupInput, ToastReactsToClicksWhileAPopupIsOpen)
{
    OpenConfirmation();
    Popups::ShowToast("Clan", "Hello", {.onClickAction = [&] { answers += "toast"; }});
    Wait();
    Click({40, 706});
    EXPECT_EQ(answers, "toast");
    EXPECT_TRUE(popups.GetPopup(HardPopup::ConfirmationPopup)->IsOpen());
}
