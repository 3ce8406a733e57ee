#include "screens/skilling/LoginPopup.h"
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

TEST_F(LostConnectionStory, TheNextSignInListsTheRewards)
{
    const struct {
        ::Activity Activity;
        std::function<void()> Win;
        const char *Title;
    } cases[] = {
        {Activity::Raid, [this] { WinRaid(); }, "Raid"},
        {Activity::ClanBossFight, [this] { KillClanBoss(); }, "Malignant spider"},
        {Activity::ClanEvent, [this] { server->Console.Run("event-end Ann"); }, "Clan event"},
        {Activity::GroupFight, [this] { WinLootInGroup(); }, "Bog wisp"},
    };
    Play(Ann());
    Window();
    for (const auto &[activity, win, title] : cases) {
        SCOPED_TRACE(title);
        Begin(activity);
        ASSERT_TRUE(ActivityManager::IsIn(activity));
        PassSeconds(10);
        server->Console.Run("silence on");
        const auto before = OwnedByAnn();
        win();
        ComeBack();

        auto &popup = Popup<LoginPopup>();
        ASSERT_TRUE(popup.IsOpen());
        EXPECT_FALSE(popup.ended.IsVisible()) << popup.ended.Text();
        EXPECT_EQ(popup.missedRewards.title.Text(), std::string(title) + ": Won while you were cut off");
        auto listed = before;
        for (const auto &tile : popup.missedRewards.items)
            listed[tile.Item()->ItemId] += tile.ItemAmount();
        EXPECT_EQ(listed, OwnedByAnn());
        AdvanceTime(0.5);
        TakeScreenshot("cut-off-" + QString::number(int(activity)));
        ExpectSynchronized();
        game->popups.CloseAllActivePopups();
        StopBots();
    }
    StayOffline("Ann", std::chrono::hours(1));
    EXPECT_FALSE(Popup<LoginPopup>().missedRewards.IsActive()) << "the rewards are listed only once";
}
