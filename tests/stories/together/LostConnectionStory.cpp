#include "server/clanevents/ClanBosses.h"
#include "server/raids/RaidRuns.h"
#include "tests/stories/together/ActivityStory.h"

using namespace SampleItems;

namespace
{
using Amounts = std::map<int, std::int64_t>; ///< by item id

/// The connection is lost, but neither client nor server has noticed. The player's activities continue on the
/// server.
class LostConnectionStory : public ActivityStory
{
protected:
    void SetUp() override
    {
        ActivityStory::SetUp();
        ChangeMonster(BogWisp, [](auto &wisp) { wisp["IsBoss"] = true; });
        Ann().Equipment.ItemIds = {Greatsword};
    }

    Amounts OwnedByAnn()
    {
        Amounts owned{{ItemDatabase::GOLD_ITEM_ID, Ann().Gold}};
        for (const auto *item : Ann().Inventory.Items())
            owned[item->ItemId] = Ann().GetItemAmount(item->ItemId);
        return owned;
    }
    [[nodiscard]] static bool ContinueUntil(const std::function<bool()> &happened)
    {
        return StepUntil(happened, 0.05);
    }
    void WinRaid()
    {
        ASSERT_TRUE(ContinueUntil([this] {
            const auto *run = server->RaidRuns.FindByPlayer(Ann());
            if (run)
                server->Console.Run(run->Nodes().IsPreparation() ? "raidrun Ann battle" : "raidrun Ann win");
            return !run;
        }));
    }
    void KillClanBoss()
    {
        server->Console.Run("boss-health Ann 1");
        ASSERT_TRUE(ContinueUntil([this] { return !server->ClanBosses.FindByPlayer(Ann()); }));
    }
    void WinLootInGroup()
    {
        const auto before = Ann().GetItemAmount(Ore);
        ASSERT_TRUE(ContinueUntil([&] { return Ann().GetItemAmount(Ore) > before; }));
    }
    void ComeBack()
    {
        server->Console.Run("end Ann dropped");
        server->Console.Run("silence off");
        ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); }));
        EXPECT_EQ(NextMessage(), Text("connection_lost"));
        CloseMessage();
        EnterGame(Ann());
        Synchronize();
    }
};
} // namespace

TEST_F(LostConnectionStory, TheNextSignInContainsTheRewardsOnce)
{
    const std::pair<Activity, std::function<void()>> cases[] = {
        {Activity::Raid, [this] { WinRaid(); }},
        {Activity::ClanBossFight, [this] { KillClanBoss(); }},
        {Activity::ClanEvent, [this] { server->Console.Run("event-end Ann"); }},
        {Activity::GroupFight, [this] { WinLootInGroup(); }},
    };
    Play(Ann());
    for (const auto &[activity, win] : cases) {
        SCOPED_TRACE(EnumName(activity));
        Begin(activity);
        ASSERT_TRUE(ActivityManager::IsIn(activity));
        PassSeconds(10);
        server->Console.Run("silence on");
        const auto before = OwnedByAnn();
        win();
        const auto won = OwnedByAnn();
        EXPECT_NE(won, before);
        ComeBack();
        EXPECT_EQ(OwnedByAnn(), won);
        ExpectSynchronized();
        game->popups.CloseAllActivePopups();
        StopBots();
    }
}
