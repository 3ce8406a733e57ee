/*
 * Checks that the server keeps a bot's equipment and task over a restart, and that console
 * commands reach a player who is online or offline. Bots act directly on the server, so their
 * story steps the clock without a client; the console story compares the client's state.
 */
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "server/SampleData.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"

using namespace SampleItems;

namespace
{
// Compares the health shown by the client with the server's. FinishHit() comes first, so that a
// hit still in progress does not count as a difference.
const SyncCheck health("health", [](const Player &serverPlayer, PracticeServer &) {
    FightManager::Instance().FinishHit();
    EXPECT_EQ(PlayerData::Instance().CurrentHealth(), serverPlayer.CurrentHealth());
});

class BotStory : public Story
{
protected:
    /// Finds the bot on each call, because a server restart creates a new object.
    Bot &Tjark() { return server->Bots[BotName::Tjark]; }
};
} // namespace

TEST_F(BotStory, KeepsItsToolAndTaskAfterAServerRestart)
{
    const int pickaxe = SampleData::ItemNamed("copper_pickaxe").ItemId;
    // The bot starts with some ore to sell on the market.
    const auto stock = Tjark().Player.GetItemAmount(Ore);
    EXPECT_EQ(Tjark().Send(EquipItemMessage{.ItemId = pickaxe, .Amount = 1}), std::nullopt);
    EXPECT_EQ(Tjark().Send(StartTaskMessage{.TaskType = int(TaskType::Mining), .TaskId = 0}), std::nullopt);
    // Nine seconds of mining bring two ore. The five after the restart bring a third without a new
    // StartTaskMessage, so the task has resumed by itself.
    Clock::Step(9);
    EXPECT_EQ(Tjark().Player.GetItemAmount(Ore), stock + 2);

    server.reset();
    StartServer();
    EXPECT_TRUE(Tjark().Player.Equipment.Contains(pickaxe));
    // An equipped tool is not counted among the items, and loading must not add it there again.
    EXPECT_EQ(Tjark().Player.GetItemAmount(pickaxe), 0);
    ASSERT_TRUE(Tjark().Player.Task);
    EXPECT_EQ(Tjark().Player.Task->TaskType, TaskType::Mining);
    Clock::Step(5);
    EXPECT_EQ(Tjark().Player.GetItemAmount(Ore), stock + 3);
}

TEST_F(BotStory, ConsoleGivesItemsImmediatelyAndLevelsAtTheNextSignIn)
{
    const auto &ann = AddPlayer("Ann");
    Play(ann);
    EXPECT_EQ(server->Console.Run("give me copper_ore 50"), "Ann has 50 copper_ore");
    EXPECT_TRUE(WaitUntil([] { return PlayerData::Instance().GetItemAmount(Ore) == 50; }));

    // This command sends Ann back to the main menu. The next two run while she is offline, so "me"
    // must still mean her, and the values appear at her next sign-in.
    server->Console.Run("level me mining 40");
    ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); }));
    server->Console.Run("upgrade me bank_space 3");
    server->Console.Run("health me 4");
    Play(ann);
    EXPECT_EQ(PlayerData::Instance().GetLevel(Skill::Mining), 40);
    EXPECT_EQ(PlayerData::Instance().GetOwnedTierCount(UpgradeType::upgrade_bank_space), 3);
    EXPECT_EQ(PlayerData::Instance().CurrentHealth(), 4);
}
