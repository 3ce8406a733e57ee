/*
 * Checks when the game asks for a review: the account must be three days old, the player signed in
 * for a minute, and a review page configured. Each test signs in, moves the time and changes
 * pages, since the popup opens on a change of page. AdvanceTime() covers the minutes of a session,
 * while PassDays() moves the game's clock by whole days.
 */
#include "engine/DeploymentConfig.h"
#include "engine/GameTime.h"
#include "engine/Preferences.h"
#include "screens/account/ReviewPromptPopup.h"
#include "tests/Browser.h"
#include "tests/stories/lobby/LobbyStory.h"

namespace
{
class ReviewStory : public LobbyStory
{
protected:
    ReviewPromptPopup &Prompt() { return Popup<ReviewPromptPopup>(); }
    void SignIn(Player &player, const std::string &reviewUrl = "https://game.example/reviews")
    {
        // Changes a copy of the active deployment and installs it before signing in.
        auto deployment = *ActiveDeployment();
        deployment.StoreReviewUrl = reviewUrl;
        SetActiveDeployment(deployment);
        BeginSignIn(player.Username);
        ASSERT_TRUE(ReachesGame());
        game->popups.CloseAllActivePopups();
    }
    /// Opens another page, and returns whether the popup that asks for a review opens.
    bool OpensReviewRequest()
    {
        // Closes a popup left from the previous call, so that the result tells whether a new one
        // has opened. Alternating between two pages makes each call a real change of page.
        Prompt().Close();
        Open(NavigationManager::Instance().ActiveContent() == Content::Mining ? Content::Inventory
                                                                              : Content::Mining);
        return Prompt().IsOpen();
    }
    static void PassDays(int days) { GameTime::Set(GameTime::Now() + std::chrono::days(days)); }

    Browser browser;
    Player &ann = AddAccount("Ann");
};
} // namespace

TEST_F(ReviewStory, AsksAnEstablishedPlayerUntilThePopupIsAnswered)
{
    // The account is two minutes short of three days. After 61 seconds it still lacks 59, and
    // after 121 it is old enough.
    ann.Created = GameTime::Now() - std::chrono::days(3) + std::chrono::minutes(2);
    ASSERT_NO_FATAL_FAILURE(SignIn(ann));
    EXPECT_FALSE(OpensReviewRequest()); // signed in less than a minute ago
    AdvanceTime(61);
    EXPECT_FALSE(OpensReviewRequest()); // the account is one minute too young
    AdvanceTime(60);
    EXPECT_TRUE(OpensReviewRequest());
    TakeScreenshot("review-prompt");
    // Closing the popup without an answer postpones the question, which returns after three days.
    EXPECT_FALSE(OpensReviewRequest());

    PassDays(3);
    EXPECT_TRUE(OpensReviewRequest());
    Click(Prompt().review);
    EXPECT_EQ(Message(), Text("review_thank_you"));
    EXPECT_EQ(browser.Opened, std::vector{ActiveDeployment()->StoreReviewUrl});
    CloseMessage();
    PassDays(30);
    EXPECT_FALSE(OpensReviewRequest());
}

TEST_F(ReviewStory, NeverAsksAgainIfThePlayerWantsThat)
{
    ann.Created = GameTime::Now() - std::chrono::days(30);
    Preferences::SetString("reviewPromptDate", "1/5/2024 10:00 PM"); // the date format of older versions
    ASSERT_NO_FATAL_FAILURE(SignIn(ann));
    AdvanceTime(61);
    EXPECT_TRUE(OpensReviewRequest());
    Click(Prompt().neverAskAgain);
    EXPECT_EQ(Message(), Text("review_permanently_declined"));
    CloseMessage();
    // Four days exceed the three after which an unanswered popup returns, so the silence is due to
    // the choice.
    PassDays(4);
    EXPECT_FALSE(OpensReviewRequest());
}

TEST_F(ReviewStory, DoesNotAskWithoutAReviewPage)
{
    ann.Created = GameTime::Now() - std::chrono::days(30);
    ASSERT_NO_FATAL_FAILURE(SignIn(ann, ""));
    AdvanceTime(61);
    EXPECT_FALSE(OpensReviewRequest());
}
