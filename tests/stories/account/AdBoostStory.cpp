#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "screens/account/AdsViewPopup.h"
#include "screens/player/ProfilePanel.h"
#include "screens/skilling/SkillingContentPage.h"
#include "state/GameState.h"
#include "tests/stories/menu/MenuStory.h"
#include "ui/popups/HardPopup.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
const SyncCheck guest("guest", [](const Player &serverPlayer, PracticeServer &) {
    EXPECT_EQ(GuestModeManager::Instance().IsGuest(), !serverPlayer.IsVerified);
});

const SyncCheck boost("boost", [](const Player &serverPlayer, PracticeServer &) {
    const auto &ads = AdsManager::Instance();
    EXPECT_EQ(ads.HasActiveBoost(), serverPlayer.HasActiveAdBoost());
    EXPECT_EQ(ads.BoostPaused(), serverPlayer.AdBoost.IsPaused);
    EXPECT_EQ(ads.BoostedSeconds() > 0, serverPlayer.AdBoost.SecondsLeft > 0);
    EXPECT_EQ(ads.AdWatchesToday(), serverPlayer.AdBoost.ClaimsToday());
});

class AdBoostStory : public MenuStory
{
protected:
    static AdsManager &Ads() { return AdsManager::Instance(); }
    static UITask &Copper() { return *ActivePage<SkillingContentPage>().FindTile(0); }
    static double Experience() { return PlayerData::Instance().Skills.GetExperience(Skill::Mining); }

    /// Lets the task run, and applies the server's messages every 0.1 seconds.
    void RunTask(int seconds)
    {
        for (int tenth = 0; tenth < seconds * 10; ++tenth) {
            AdvanceTime(0.1);
            Synchronize();
        }
    }
};
} // namespace

TEST_F(AdBoostStory, ClientAndServerEndABoostAtTheSameCycle)
{
    Play(ann);
    Open(Content::Mining);
    EXPECT_TRUE(Copper().info.Text().starts_with("11 XP"));

    server->Console.Run("boost me 30");
    EXPECT_EQ(NextMessage(), GetLocalizedValue("boost_received_message", "0.5"));
    TakeScreenshot("boost-received");
    CloseMessage();
    EXPECT_TRUE(Sees("13.8 XP / 4 s"));

    // Seven cycles of 4 seconds: six end while the boost is active, the last one after it.
    AdvanceTime(Ads().BoostedSeconds() - 26);
    Copper().button.click();
    Synchronize();
    RunTask(29);
    EXPECT_NEAR(Experience(), 6 * 13.8 + 11, 0.001);
    EXPECT_TRUE(Copper().info.Text().starts_with("11 XP"));
}

TEST_F(AdBoostStory, AClaimedBoostCanBePausedUntilTheNextSignIn)
{
    Play(ann);
    EXPECT_FALSE(Sees("Boost: 25%"));
    Ads().WatchAd();
    EXPECT_EQ(NextMessage(), GetLocalizedValue("boost_received_message", "60"));
    CloseMessage();
    EXPECT_TRUE(Sees("Boost: 25%"));
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    RunTask(5);
    Ads().OnPauseButtonPressed();
    EXPECT_EQ(NextMessage(), Text("boost_paused"));
    RunTask(4);
    EXPECT_NEAR(Experience(), 13.8 + 11, 0.001);
    EXPECT_FALSE(game->popups.PopupIsActive(HardPopup::LoadingPopup));
    ExpectSynchronized();

    const double remainingSeconds = Ads().BoostedSeconds();
    StartGame();
    Play(ann);
    EXPECT_TRUE(Ads().BoostPaused());
    EXPECT_NEAR(Ads().BoostedSeconds(), remainingSeconds, 1.5);
    Ads().OnPauseButtonPressed();
    EXPECT_EQ(NextMessage(), Text("boost_resumed"));
    EXPECT_TRUE(Ads().HasActiveBoost());
}

TEST_F(AdBoostStory, ShowsACooldownOfAtLeastOneMinute)
{
    Play(ann);
    server->Console.Run("boost me " + std::to_string(15 * 3600 + 30));
    EXPECT_NE(NextMessage(), "");
    CloseMessage();
    Click(MenuButton().button);
    Click(Sidebar().boost);
    Click(Popup<AdsViewPopup>().claim);
    EXPECT_EQ(NextMessage(), GetLocalizedValue("ads_boost_cooldown", "1"));
}

TEST_F(AdBoostStory, ClaimsAllBoostsOfADayFromTheMenu)
{
    GameTime::Set(DateTime(2026, 7, 1, 21, 30));
    Play(ann);
    Click(MenuButton().button);
    Click(Sidebar().boost);
    auto &popup = Popup<AdsViewPopup>();
    EXPECT_EQ(popup.status.Text(), Text("ads_current_boost_inactive"));
    EXPECT_FALSE(popup.pause.IsVisible());
    const auto claim = [&] {
        Click(popup.claim);
        const auto message = NextMessage();
        CloseMessage();
        return message;
    };
    for (const auto *minutes : {"60", "120", "180", "240", "300"})
        EXPECT_EQ(claim().substr(0, 24), GetLocalizedValue("boost_received_message", minutes).substr(0, 24));
    EXPECT_EQ(claim(), Text("ads_cooldown_until_reset"));
    EXPECT_EQ(popup.claimsToday.Text(), GetLocalizedValue("ads_viewed_today_amount", "5", "5"));
    EXPECT_TRUE(Sees(QString::fromStdString(popup.untilReset.Text())));

    Click(popup.pause);
    EXPECT_EQ(NextMessage(), Text("boost_paused"));
    CloseMessage();
    const auto status = popup.status.Text();
    AdvanceTime(5);
    EXPECT_EQ(popup.status.Text(), status);
    Click(popup.pause);
    EXPECT_EQ(NextMessage(), Text("boost_resumed"));
    CloseMessage();
    AdvanceTime(5);
    EXPECT_LT(popup.status.Text(), status);

    AdvanceTime(3 * 3600);
    Synchronize();
    EXPECT_EQ(popup.claimsToday.Text(), GetLocalizedValue("ads_viewed_today_amount", "0", "5"));
    EXPECT_NE(claim(), Text("ads_cooldown_until_reset"));

    popup.close.click();
    Open(Content::HomePage);
    Click(ActivePage<ProfilePanel>().claimBoost);
    EXPECT_TRUE(popup.IsOpen());
}
