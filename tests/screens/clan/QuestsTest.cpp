/*
 * Tests clan quests, from the popup for contributing items to the progress messages of the server.
 * The fixture signs in Ann, whose clan has quests for ore, a spear, an unknown item and a kill.
 * The tests act through the popup or pass messages to `game.Receive`, then check the popup, the
 * sent messages, and the state of player and clan. Amounts in skilling messages are the quest's
 * new total, not the part just added.
 */
#include <gtest/gtest.h>

#include "engine/LocalizationManager.h"
#include "messages/ClanMessages.h"
#include "screens/clan/ClanPopups.h"
#include "screens/clan/GuildQuests.h"
#include "screens/clan/QuestItemInteractionPopup.h"
#include "session/Requests.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"

using namespace SampleItems;

namespace
{
/// The player has 30 ore and a cosmetic variant of a spear. One clan quest needs 12 ore, another one needs
/// spears.
class QuestsTest : public testing::Test
{
protected:
    QuestsTest()
    {
        UseEnglish();
        RegisterClanPopups(game.popups);
    }

    static LoginDataMessage InClan()
    {
        auto player = SamplePlayer({{Ore, 30}});
        player.AddItem(Flaming(Spear), 1);
        auto snapshot = Snapshot(player);
        snapshot.GuildName = "Gulls";
        snapshot.Members = {{"Ann", {.Rank = GuildRank::leader}}, {"Bo", {}}};
        // The ore quest still needs 20 - 8 = 12, less than the 30 that the player has, so the
        // quest sets the limit.
        snapshot.DailySkillingQuests = {{.EntityId = Ore, .FullAmountRequired = 20, .AmountContributed = 8},
                                        {.EntityId = Spear, .FullAmountRequired = 5},
                                        {.EntityId = -1, .FullAmountRequired = 5}};
        snapshot.DailyCombatQuests = {{.EntityId = 0, .FullAmountRequired = 1}};
        return snapshot;
    }
    QuestItemInteractionPopup &Popup() { return *game.popups.GetPopup<QuestItemInteractionPopup>(); }

    // Signs in with the clan before the constructor registers the popups.
    SignedInPlayer game{InClan()};
};
} // namespace

TEST_F(QuestsTest, LimitsTheAmountToWhatTheQuestNeeds)
{
    QuestItemInteractionPopup::Open(ItemDatabase::GetItem(Spear));
    EXPECT_FALSE(Popup().IsOpen()) << "the player has only a cosmetic variant";

    QuestItemInteractionPopup::Open(ItemDatabase::GetItem(Ore));
    auto &slider = Popup().amount.slider;
    // Imitates a player who presses the slider, moves it and lets go.
    slider.drag(true);
    slider.move(6);
    slider.drag(false);
    EXPECT_EQ(Popup().amount.Amount(), 6);
    Popup().amount.maximum.click();
    EXPECT_EQ(Popup().amount.Amount(), 12);
    // Bo raises the total to 15, so 20 - 15 = 5 are left and the chosen 12 must shrink while the
    // popup is open.
    game.Receive(ProgressDailySkillingQuestMessage{.Username = "Bo", .ItemId = Ore, .Amount = 15});
    EXPECT_EQ(Popup().amount.Amount(), 5);
    Popup().contribute.click();
    EXPECT_EQ(game.sent.Take<ProgressDailySkillingQuestMessage>().Amount, 5);
    // A contribution is unanswered until a message names the player, Ann. Progress by others must
    // not end the wait.
    const auto isPending = [] { return Requests::CountUnanswered<ProgressDailySkillingQuestMessage>(); };
    game.Receive(ProgressDailySkillingQuestMessage{.Username = "Bo", .ItemId = Ore, .Amount = 16});
    EXPECT_TRUE(isPending()) << "the message is about Bo";
    game.Receive(ProgressDailySkillingQuestMessage{.Username = "Ann", .ItemId = Ore, .Amount = 19});
    EXPECT_FALSE(isPending());

    QuestItemInteractionPopup::Open(ItemDatabase::GetItem(Ore));
    // The total reaches the required 20, so nothing can be contributed any more and the popup
    // closes.
    game.Receive(ProgressDailySkillingQuestMessage{.Username = "Bo", .ItemId = Ore, .Amount = 20});
    EXPECT_FALSE(Popup().IsOpen()) << "the quest is completed";
}

TEST_F(QuestsTest, RemovesContributedItemsEvenIfTheQuestHasEnded)
{
    // The default message has no quests, so the contribution that follows belongs to none.
    game.Receive(RefreshDailyQuestsMessage());
    // 10 ore are taken and 3 given back: 30 - 10 + 3 = 23. There is no quest to reward, so the
    // credits stay at 0.
    game.Receive(ProgressDailySkillingQuestMessage{
        .Username = "Ann", .ItemId = Ore, .Amount = 10, .OriginalAmount = 10, .RestoredAmount = 3});
    EXPECT_EQ(game.player.GetItemAmount(Ore), 23);
    EXPECT_EQ(game.player.AccumulatedClanCredits(), 0);
}

TEST_F(QuestsTest, CountsAKillAndRewardsAQuestOnlyOnce)
{
    GuildQuests panel(nullptr);
    panel.SetActive(true);
    EXPECT_FALSE(panel.skillingQuests[2].button.IsInteractable()) << "the item is unknown";
    // The quest needs one kill. The repeated messages must neither raise the amount above 1 nor
    // pay again, which would give 30 credits instead of 10.
    for (int kill = 0; kill < 3; ++kill)
        game.Receive(
            ProgressDailyCombatQuestMessage{.Username = "Bo", .EntityId = 0, .TopDailyContributors = {"Bo"}});
    EXPECT_EQ(GuildManager::GetOurGuild().DailyCombatQuests[0].AmountContributed, 1);
    EXPECT_EQ(game.player.AccumulatedClanCredits(), 10);
    EXPECT_EQ(GuildManager::GetOurGuild().ClanCredits, 10);
}
