#include <gtest/gtest.h>

#include "tests/Texts.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"
#include "ui/popups/SoftPopupManager.h"

namespace
{
constexpr auto UnsafeName = "<b>Tom & Jo";

struct PopupsTest : testing::Test {
    PopupManager popups;
    SoftPopupManager toasts;

    PopupsTest()
    {
        UseEnglish("sample_title,Clan\nsample_news,<b>News:</b> {0}\nsample_braces,{ and }\n");
        popups.SetActive(true);
        toasts.SetActive(true);
        Clock::Step(1); // toasts appear with a minimum interval
    }
};

std::string VisibleText(const std::string &markup)
{
    return Markup::ToPlainText(QString::fromStdString(markup)).toStdString();
}
} // namespace

TEST_F(PopupsTest, EscapesValuesOnceUnlessTheyAreOwnMarkup)
{
    const std::pair<Markup::Value, const char *> cases[] = {
        {UnsafeName, "News: <b>Tom & Jo"},
        {std::string("&lt;"), "News: &lt;"},
        {Markup::Escape(UnsafeName), "News: <b>Tom & Jo"},
        {Markup::TrustedText("<b>Tom</b>"), "News: Tom"},
        {Markup::TrustedText("<b>Tom</b> ") + UnsafeName, "News: <b>Tom</b> <b>Tom & Jo"},
        {Markup::Localized("sample_news", {UnsafeName}), "News: News: <b>Tom & Jo"},
        {Markup::Localized("sample_braces"), "News: { and }"},
        {5'000'000'000, "News: 5000000000"},
    };
    for (const auto &[value, visibleText] : cases)
        EXPECT_EQ(VisibleText(Markup::Localized("sample_news", {value})), visibleText);
}

TEST_F(PopupsTest, ShowsPlayersTextsUnchanged)
{
    Popups::ShowLocalized("sample_news", {UnsafeName});
    const auto &question = Popups::Ask("sample_news", {UnsafeName}, [] {});
    Popups::ShowLocalizedToast("sample_title", "sample_news", {UnsafeName});
    const auto &toast = toasts.activeMessages[0];
    EXPECT_EQ(toast.title.Text(), "Clan");
    for (const auto &text :
         {popups.GetPopup<GenericPopup>()->message.Text(), question.question.Text(), toast.message.Text()})
        EXPECT_EQ(VisibleText(text), "News: <b>Tom & Jo");
}

TEST_F(PopupsTest, ConfirmationRunsTheActionOfTheAnswer)
{
    std::string answers;
    const auto ask = [&]() -> auto & {
        return Popups::AskYesOrNo(
            "sample_title", [&] { answers += 'y'; }, [&] { answers += 'n'; });
    };
    EXPECT_EQ(ask().accept.Text(), "Yes");
    popups.pressEscape();
    ask().decline.click();
    ask().accept.click();
    EXPECT_EQ(answers, "ny");

    auto &question = Popups::Ask("sample_title", [] {}, {.dangerous = true});
    EXPECT_EQ(question.accept.Text(), "Confirm");
    EXPECT_EQ(question.accept.Color(), "danger");
}

TEST_F(PopupsTest, OpensPopupsWithOrWithoutSetup)
{
    using Bare = BarePopup<HardPopup::QuestsPopup>;
    popups.Register<Bare>();
    EXPECT_TRUE(Popups::Open<Bare>().IsOpen());
    const auto &message = Popups::Open<GenericPopup>("Hello");
    EXPECT_EQ(message.message.Text(), "Hello");
    EXPECT_EQ(popups.GetMostRecentlyOpenedPopup(), &message);
}
