/*
 * Feeds item, experience and level events to the drop display and moves the clock by hand to see
 * what is queued, shown or discarded. Events pass through the same static hooks that the game
 * state raises, so no server is involved. A quiet period follows the start, during which ordinary
 * gains are ignored; tests that need drops at once end it with a tab change. Level-ups take a
 * separate path to a banner popup.
 */
#include <gtest/gtest.h>

#include "data/items/ItemDatabase.h"
#include "engine/Application.h"
#include "engine/FrameDriver.h"
#include "engine/Scenes.h"
#include "screens/player/LevelUpPopup.h"
#include "screens/player/ProgressDrops.h"
#include "server/SampleData.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "tests/Texts.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"

namespace
{
class ProgressDropsTest : public testing::Test
{
protected:
    ProgressDropsTest()
    {
        SampleData::Load();
        UseEnglish();
        popups.Register<LevelUpPopup>();
        root.SetActive(true);
    }

    void Receive(std::int64_t amount, bool animate = true)
    {
        PlayerInventory::OnItemReceived(ItemDatabase::GetItem(11), amount, animate);
    }
    void GainExperience(float experience)
    {
        PlayerSkills::OnExperienceGained(Skill::Mining, experience, true);
    }
    // Returns the queue length of each experience entry in display order, so {1, 2, 2} means that
    // the first entry holds one gain and the others two each.
    std::vector<size_t> WaitingExperience()
    {
        std::vector<size_t> waiting;
        for (auto &entry : drops.expEntries)
            waiting.push_back(entry.QueueLength());
        return waiting;
    }

    ViewModel root;
    PopupManager popups{&root};
    ProgressDrops drops{&root};
    // Must stay below `drops`, because members are initialized in this order and the reference
    // binds to a part of it.
    ItemReceivedEntry &item = drops.itemEntry;
};
} // namespace

TEST_F(ProgressDropsTest, ShowsNothingForTenSecondsUnlessTheTabChanges)
{
    Clock::Step(9.9);
    Receive(1);
    GainExperience(1);
    EXPECT_EQ(item.QueueLength() + WaitingExperience()[0], 0);
    // Brings the time to 10.1 seconds, just past the quiet period.
    Clock::Step(0.2);
    // Not queued because `animate` is false, so the two calls add only one item.
    Receive(1, false);
    Receive(1);
    EXPECT_EQ(item.QueueLength(), 1);

    Application::OnApplicationPause(true);
    EXPECT_FALSE(item.content.IsVisible());
    Clock::Step(60);
    // The quiet period starts again on resuming; the 60 seconds spent paused do not count towards
    // it. The item that was queued before the pause is gone as well.
    Application::OnApplicationPause(false);
    Receive(1);
    EXPECT_EQ(item.QueueLength(), 0);
    NetworkClient::OnRaidAddLootToVault(11, 2, 0); // Raid loot is always shown.
    // Ends the quiet period early. The raid loot and the next item then make two.
    NavigationManager::OnTabChanged();
    Receive(1);
    EXPECT_EQ(item.QueueLength(), 2);

    // A sleep of 2 keeps both waiting items. One of 300 empties the queue and starts a new quiet
    // period, so none of the 75 items below is queued.
    FrameDriver::OnResumedFromSleep(2);
    EXPECT_EQ(item.QueueLength(), 2);
    FrameDriver::OnResumedFromSleep(300);
    for (int i = 0; i < 75; ++i)
        Receive(1);
    EXPECT_EQ(item.QueueLength(), 0);
}

TEST_F(ProgressDropsTest, ShowsItemsOneByOneAndFasterIfManyWait)
{
    NavigationManager::OnTabChanged();
    Receive(1500);
    EXPECT_EQ(item.amount.Text(), "1.5K");
    EXPECT_EQ(item.content.AnimationSeconds(), 0.4);
    // The first item arrived alone and takes 0.4 seconds to appear. With twelve more waiting, its
    // disappearance takes only 0.15 seconds and the next item appears in 0.075.
    for (int i = 0; i < 12; ++i)
        Receive(1234567);
    Clock::Step(0.41);
    EXPECT_EQ(item.content.Alpha(), 0);
    EXPECT_EQ(item.content.AnimationSeconds(), 0.15);
    Clock::Step(0.16);
    EXPECT_EQ(item.amount.Text(), "1.2M");
    EXPECT_EQ(item.content.Alpha(), 1);
    EXPECT_EQ(item.content.AnimationSeconds(), 0.075);
    Clock::Step(60);
    EXPECT_EQ(item.QueueLength(), 0);
    EXPECT_FALSE(item.content.IsVisible());
}

TEST_F(ProgressDropsTest, DistributesExperienceOverTheEntries)
{
    NavigationManager::OnTabChanged();
    GainExperience(41.2f);
    GainExperience(2);
    // No time passes in this test, so the lengths show only how gains are spread. The first two go
    // to separate entries; after five, the first entry still holds just 41.2 and the other two
    // share the remaining four.
    EXPECT_EQ(WaitingExperience(), (std::vector<size_t>{1, 1, 0}));
    GainExperience(3);
    GainExperience(4);
    GainExperience(5);
    EXPECT_EQ(WaitingExperience(), (std::vector<size_t>{1, 2, 2}));
    EXPECT_EQ(drops.expEntries[0].amount.Text(), "41.2");
}

TEST_F(ProgressDropsTest, ShowsNewItemsFullyAfterADisconnection)
{
    NavigationManager::OnTabChanged();
    Receive(1);
    Clock::Step(1.5);
    // Drops the first item together with its running animation. If that animation lived on, its
    // end would remove item 2 too early. The queue length includes the item on display, so items 2
    // and 3 count as two.
    NetworkClient::OnDisconnectedFromServer("");
    Receive(2);
    Receive(3);
    Clock::Step(0.3); // The animation of the first item would have ended here.
    EXPECT_EQ(item.amount.Text(), "2");
    EXPECT_EQ(item.QueueLength(), 2);
}

TEST_F(ProgressDropsTest, ShowsOneLevelUpBannerAtATime)
{
    auto &banner = *popups.GetPopup<LevelUpPopup>();
    const auto showsText = [&](std::string_view expected) {
        return banner.text.Text().find(expected) != std::string::npos;
    };
    PlayerSkills::OnLevelsGained(Skill::Mining, 9, 11);
    Clock::Step(0.01);
    Clock::Step(4.9);
    // This level-up comes while the Mining banner is still up, after 4.91 seconds. It is dropped
    // rather than queued, so no banner is active 0.4 seconds later.
    PlayerSkills::OnLevelsGained(Skill::Fishing, 1, 2);
    EXPECT_TRUE(showsText("Mining") && showsText("from 9 to 11")) << banner.text.Text();
    EXPECT_EQ(banner.panel.Value(), 1);
    popups.pressEscape(); // Closes the popup below the banner, if there is one.
    EXPECT_TRUE(banner.IsOpen());
    Clock::Step(0.4);
    EXPECT_FALSE(popups.PopupIsActive(HardPopup::LevelUpPopup));

    PlayerSkills::OnLevelsGained(Skill::Fishing, 1, 2);
    Clock::Step(1);
    // A new scene ends the Fishing banner, which has been up for only one second, so the Cooking
    // banner can be shown at once.
    Scenes::OnSceneCreated();
    PlayerSkills::OnLevelsGained(Skill::Cooking, 1, 2);
    EXPECT_TRUE(banner.IsOpen() && showsText("Cooking"));
    banner.panel.click();
    EXPECT_FALSE(banner.IsOpen());
}
