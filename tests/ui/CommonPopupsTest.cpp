/*
 * Tests the popups that the whole game shares: messages, confirmations, text input, tooltips and
 * the loading screen. Each test opens them through a `PopupManager`, answers by clicks, Escape or
 * background clicks, and steps the clock so that opening and closing can finish. Many of them are
 * about what lies beneath: a popup may hide the one below it and has to bring it back, or not,
 * when it closes. The manager returns the same popup object each time, so tests also check that
 * nothing is left over from its previous use.
 */
#include <gtest/gtest.h>

#include "engine/LocalizationManager.h"
#include "engine/Scenes.h"
#include "tests/Texts.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/GenericInputFieldPopup.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"
#include "ui/popups/ShortHoverInfoPopup.h"

namespace
{
using Other = BarePopup<HardPopup::QuestsPopup>;

struct CommonPopupsTest : testing::Test {
    PopupManager popups;
    Other *other;
    // Refers to a popup that belongs to `popups`, which must therefore be declared before it.
    ConfirmationPopup &question = *popups.GetPopup<ConfirmationPopup>();

    CommonPopupsTest()
    {
        popups.SetActive(true);
        // This type is made up for the tests, so the manager has to learn of it before `GetPopup`
        // can find it.
        popups.Register<Other>();
        other = popups.GetPopup<Other>();
    }
    void OpenOther()
    {
        popups.SetupHardPopup<Other>().Show();
        Clock::Step(0.1);
    }
    template<class T>
    T &Open()
    {
        return popups.SetupHardPopup<T>();
    }
};
} // namespace

TEST_F(CommonPopupsTest, MessageHidesThePopupBeneathUntilItIsClosed)
{
    OpenOther();
    Open<GenericPopup>().Setup("Hello", other);
    Clock::Step(0.5);
    EXPECT_FALSE(other->IsActive());
    popups.pressEscape();
    EXPECT_TRUE(other->IsOpen());
    Clock::Step(0.2);
    EXPECT_EQ(popups.GetMostRecentlyOpenedPopup(), other);

    Open<GenericPopup>().Setup("Hello", other);
    // Closing everything must also forget which popup was beneath. Otherwise closing the next
    // message, which names none, would bring `other` back.
    popups.CloseAllActivePopups();
    Open<GenericPopup>().SetupAndLocalize("something_else");
    Clock::Step(0.5);
    popups.pressEscape();
    EXPECT_FALSE(other->IsActive());
}

TEST_F(CommonPopupsTest, ReportsTextsWithFormattingErrors)
{
    UseEnglish("sample_offer,{0} for {1}\n");
    // The text has two places but only one argument is given, so formatting fails. The caller gets
    // an empty string, and the player sees a message that names the key.
    EXPECT_EQ(LocalizationManager::GetLocalizedValue("sample_offer", "Salt"), "");
    EXPECT_EQ(popups.GetPopup<GenericPopup>()->message.Text(),
              "Localization has a formatting error. Key:<br>sample_offer");
    EXPECT_TRUE(popups.PopupIsActive(HardPopup::GenericPopup));
}

TEST_F(CommonPopupsTest, ConfirmationShowsThePopupBeneathAgainDependingOnItsOptions)
{
    for (const bool onlyOnDecline : {true, false})
        for (const bool confirm : {true, false}) {
            OpenOther();
            Open<ConfirmationPopup>().Setup(
                {.popupBeneath = other, .onlyShowPopupBeneathOnDecline = onlyOnDecline});
            Clock::Step(0.2);
            confirm ? question.accept.click() : question.decline.click();
            Clock::Step(0.2);
            // Declining shows the popup beneath in both cases; accepting shows it only if the
            // option is off.
            EXPECT_EQ(other->IsVisible(), !confirm || !onlyOnDecline);
            // Leaves no popup open, so that the next combination starts afresh.
            popups.CloseAllActivePopups();
        }
}

TEST_F(CommonPopupsTest, MessageShowsTheTitleAndIconOfItsKind)
{
    UseEnglish();
    const auto &message = *popups.GetPopup<GenericPopup>();
    // The title and icon come from the kind of the message, not from its text, which is the same
    // in three of the four calls.
    Popups::ShowError("not_enough_gold", {}, {.HidePopupOnTop = true});
    EXPECT_EQ(message.kind.Text() + ' ' + message.kind.Icon(), "Not possible now padlock");
    Popups::ShowSuccess("loadout_save_successful");
    EXPECT_EQ(message.kind.Text() + ' ' + message.kind.Icon(), "Done tick");
    Popups::ShowLocalized("not_enough_gold", {}, {.Kind = MessageKind::Victory});
    EXPECT_EQ(message.kind.Text(), "Well done!");
    Popups::ShowLocalized("not_enough_gold");
    EXPECT_EQ(message.kind.Text(), "Notice") << "the previous kind was reset";
}

TEST_F(CommonPopupsTest, ConfirmationTitleNamesTheAction)
{
    UseEnglish();
    Popups::Ask("are_you_sure", [] {}, {.actionKey = "leave_fight"});
    EXPECT_EQ(question.title.Text(), "End the fight?");
    Popups::Ask("are_you_sure", [] {});
    EXPECT_EQ(question.title.Text(), "Please confirm");
}

TEST_F(CommonPopupsTest, ConfirmationAcceptsOnlyOneAnswer)
{
    int yes = 0, no = 0;
    const Question ask{.confirmAction = [&] { ++yes; }, .declineAction = [&] { ++no; }};
    Open<ConfirmationPopup>().Setup(ask);
    question.accept.click();
    // The popup is already closing, so neither the second yes nor the no may count.
    question.accept.click();
    question.decline.click();
    EXPECT_EQ(yes, 1);
    EXPECT_EQ(no, 0);

    auto keepOpen = ask;
    keepOpen.closeOnConfirm = false;
    Open<ConfirmationPopup>().Setup(keepOpen);
    question.accept.click();
    question.accept.click();
    // One answer from the first question and two from this one: a question that stays open accepts
    // every click.
    EXPECT_EQ(yes, 3);
    EXPECT_TRUE(question.IsOpen());
}

TEST_F(CommonPopupsTest, ConfirmAnswerMayOpenTheNextConfirmation)
{
    OpenOther();
    int answers = 0;
    // The action sets up the same popup again while its accept click is still being handled. The
    // closing that belongs to the first question must then not take the second one with it.
    Open<ConfirmationPopup>().Setup(
        {.confirmAction =
             [&] { question.Setup({.confirmAction = [&] { ++answers; }, .confirmationText = "Really?"}); },
         .popupBeneath = other,
         .onlyShowPopupBeneathOnDecline = false});
    question.accept.click();
    Clock::Step(0.5);
    EXPECT_TRUE(question.IsVisible());
    EXPECT_EQ(question.question.Text(), "Really?");
    EXPECT_EQ(popups.GetMostRecentlyOpenedPopup(), &question);
    EXPECT_TRUE(other->IsVisible());
    question.accept.click();
    EXPECT_EQ(answers, 1);
}

TEST_F(CommonPopupsTest, BackgroundClicksDeclineOnlyIfConfigured)
{
    int declined = 0;
    const auto ask = [&](bool canClose, bool counts) {
        Open<ConfirmationPopup>().Setup({.declineAction = [&] { ++declined; },
                                         .canCloseFromBackgroundClicks = canClose,
                                         .countBackgroundClickAsDecline = counts});
        Clock::Step(0.6);
    };
    ask(true, false);
    popups.Background()->click();
    // The popup may be closed this way, but that is not an answer.
    EXPECT_EQ(declined, 0);
    ask(true, true);
    popups.pressEscape();
    // Escape closes the popup too, yet it does not count as declining even when background clicks
    // do.
    EXPECT_EQ(declined, 0);
    ask(true, true);
    popups.Background()->click();
    // The second click hits a popup that is already closing and must not decline again.
    popups.Background()->click();
    EXPECT_EQ(declined, 1);
    ask(false, true);
    popups.Background()->click();
    popups.pressEscape();
    // Without `canCloseFromBackgroundClicks`, Escape has no effect either.
    EXPECT_TRUE(question.IsOpen());
}

TEST_F(CommonPopupsTest, InputPopupKeepsItsTextForTheSameTitle)
{
    std::string answer;
    auto &popup = Open<GenericInputFieldPopup>();
    const auto saveAnswer = [&](const std::string &text) { answer = text; };
    popup.Setup("Name", "Brannoc", 10, saveAnswer);
    popup.confirm.click();
    EXPECT_EQ(answer, "Brannoc");
    EXPECT_TRUE(popup.IsOpen());
    popup.input.edit("Ysolde of the Northern Coast");
    // The title is the same, so the edited text survives the empty suggestion.
    popup.Setup("Name", "", 10, saveAnswer);
    popup.input.submit();
    // The limit of 10 leaves "Ysolde of " with a space at its end, which is trimmed from the
    // answer.
    EXPECT_EQ(answer, "Ysolde of");

    popup.Setup("Message of the clan", "", 100, saveAnswer);
    EXPECT_EQ(popup.input.Text(), "") << "the title has changed";
    popup.input.edit("Bring a lamp.");
    // Forgets the text although the title stays the same.
    popups.ResetState();
    popup.Setup("Message of the clan", "", 100, saveAnswer);
    EXPECT_EQ(popup.input.Text(), "") << "the text belonged to the previous player";

    popup.input.edit("Whoever keeps a light burning is welcome.");
    popup.confirm.click();
    answer.clear();
    popup.Hide();
    popup.confirm.click();
    EXPECT_EQ(answer, "") << "the popup is closing";
}

TEST_F(CommonPopupsTest, TooltipIsNotOpenedInTheTutorial)
{
    TutorialState::SetStage(FTUEStage::MiningStage);
    Open<ShortHoverInfoPopup>().Setup({10, 10}, "Hint");
    // The stage is set back before the checks, so that a failure cannot leave other tests in the
    // tutorial.
    TutorialState::SetStage(FTUEStage::Completed);
    EXPECT_FALSE(popups.PopupIsActive(HardPopup::ShortHoverInfoPopup));
    Open<ShortHoverInfoPopup>().Setup({10, 10}, "Hint");
    EXPECT_TRUE(popups.GetPopup<ShortHoverInfoPopup>()->IsOpen());
    popups.pressEscape();
    EXPECT_FALSE(popups.PopupIsActive(HardPopup::ShortHoverInfoPopup));
}

TEST_F(CommonPopupsTest, LoadingPopupStaysWhenShownAgainWhileHiding)
{
    popups.SetupDefaultLoadingPopup();
    popups.HideLoadingPopupIfActive();
    // The popup is still on its way out here. Showing it again has to cancel that, or it would be
    // gone half a second later.
    popups.SetupDefaultLoadingPopup();
    Clock::Step(0.5);
    EXPECT_TRUE(popups.GetPopup<LoadingPopup>()->IsVisible());
}

namespace
{
// Adds a scene and a connection state that the test controls, because the loading popup decides by
// both when to give up.
struct LoadingPopupTest : CommonPopupsTest {
    bool connected = true;
    int timedOut = 0;
    LoadingPopup &loading = *popups.GetPopup<LoadingPopup>();
    Subscription timeouts = LoadingPopup::OnLoginTimedOut.Subscribe([this] { ++timedOut; });

    LoadingPopupTest()
    {
        LoadingPopup::IsConnected = [this] { return connected; };
    }
    ~LoadingPopupTest() override
    {
        // `IsConnected` is static and outlives the fixture, so the lambda that uses `this` has to
        // be replaced.
        LoadingPopup::IsConnected = [] { return false; };
        Scenes::Clear();
    }
    void Enter(const std::string &scene)
    {
        Scenes::Add(scene, [] { return std::make_unique<Scene>(); });
        Scenes::Load(scene);
        // Lets the requested scene become current without any time passing.
        Clock::Step(0);
        popups.SetupDefaultLoadingPopup();
    }
    void Wait(double seconds)
    {
        // Steps of 0.5 add up exactly in binary, so 4.5 seconds are nine steps and no rounding
        // adds a tenth.
        for (double passed = 0; passed < seconds; passed += 0.5)
            Clock::Step(0.5);
    }
};
} // namespace

TEST_F(LoadingPopupTest, ClosesAfterFiveSecondsInTheGame)
{
    Enter("Game");
    connected = false;
    // While the connection is missing, the popup stays for as long as it takes.
    Wait(20);
    EXPECT_TRUE(loading.IsVisible());
    connected = true;
    // The five seconds count from here, not from the time spent offline. The popup is still there
    // after 4.5 s and gone after 5 s, without a login timeout.
    loading.Initialize("Loading", true);
    Wait(4.5);
    EXPECT_TRUE(loading.IsVisible());
    Wait(0.5);
    EXPECT_FALSE(loading.IsActive());
    EXPECT_EQ(timedOut, 0);
}

TEST_F(LoadingPopupTest, LoginTimesOutUnlessAConfirmationIsOpen)
{
    Enter("MainMenu");
    popups.SetupHardPopup<ConfirmationPopup>().Setup({});
    int logged = 0;
    const auto log = Log::OnMessage.Subscribe(
        [&](auto, auto text, auto &) { logged += text.starts_with("Confirmation popup is active"); });
    // The open question holds the timeout back. That is logged once, not in each of the forty
    // steps.
    Wait(20);
    EXPECT_EQ(logged, 1);
    EXPECT_TRUE(loading.IsOpen());
    question.Close();
    // With the question gone, the overdue timeout follows within a second, is raised once and puts
    // a message on top.
    Wait(1);
    EXPECT_EQ(timedOut, 1);
    EXPECT_EQ(popups.GetMostRecentlyOpenedPopup(), popups.GetPopup<GenericPopup>());
}
