/*
 * Checks that an item delivered during a group activity waits on the server until the player has
 * left.
 */
#include "server/party/RewardDelivery.h"
#include "tests/stories/together/ActivityStory.h"

using WaitingItemsStory = ActivityStory;

TEST_F(WaitingItemsStory, ArriveWhenTheActivityHasEnded)
{
    using enum Activity;
    Play(Ann());
    for (const auto activity : {GroupFight, ClanEvent, ClanBossFight, Raid}) {
        SCOPED_TRACE(EnumName(activity));
        Begin(activity);
        ASSERT_TRUE(ActivityManager::IsIn(activity));
        RewardDelivery::DeliverItemLater(Ann(), SampleItems::Stew, 1);
        // Even after synchronizing, the item must still wait and no message may appear; only
        // leaving the activity hands it over.
        Synchronize();
        EXPECT_FALSE(Ann().WaitingItems.IsEmpty());
        EXPECT_EQ(Message(), "");
        LeaveAllExceptTask();
        Synchronize();
        EXPECT_TRUE(Ann().WaitingItems.IsEmpty());
    }
    ExpectSynchronized();
}
