#include "server/clanevents/ClanBosses.h"
#include "engine/GameTime.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "server/clan/Clans.h"
#include "server/combat/CombatGroups.h"
#include "server/party/Parties.h"
#include "tests/server/ServerTest.h"

using enum ClanEventBossType;

namespace
{
/// Ada leads a clan that has credits.
class ClanBossesTest : public ServerTest
{
protected:
    ClanBossesTest()
    {
        GameTime::Set(DateTime(2026, 12, 24, 23));
        clan.Guild.ClanCredits = 150;
        SignIn();
    }
    ~ClanBossesTest() override { GameTime::Reset(); }

    /// Buys the next tier of a modifier. Returns the new tier, or `std::nullopt` if the purchase was
    /// rejected.
    std::optional<int> BuyTier()
    {
        client->Send(ClanBossPurchaseModifierMessage{.BossType = SkeletonWarrior,
                                                     .ModifierType = ClanBossModifierType::AttackSpeed});
        client->Send(ClanBossModifierStatesMessage{.BossType = SkeletonWarrior});
        client->Await<ClanBossModifierStatesMessage>();
        const auto bought = client->Take<ClanBossPurchaseModifierPurchasedMessage>();
        return bought ? std::optional(bought->NewTier) : std::nullopt;
    }

    /// Fills the inventory with equipment, because each piece takes a slot of its own.
    void FillInventory()
    {
        for (const auto &[itemId, item] : ItemDatabase::ItemList)
            if (item->EquipmentSlot != EquipmentSlot::None)
                ada.AddItem(itemId, 1);
    }
    void MakeRoom()
    {
        client->Send(SellItemMessage{.ItemId = ada.Inventory.Items().front()->ItemId, .ItemAmount = 1});
    }

    static constexpr int Gemstone = 227;
    Clan &clan = server->Clans.Add("Lighthouse", ada);
};
} // namespace

TEST_F(ClanBossesTest, SellsEachTierForTheRestOfTheDay)
{
    EXPECT_EQ(BuyTier(), 1);
    EXPECT_EQ(BuyTier(), 2);
    EXPECT_EQ(BuyTier(), std::nullopt) << "it costs more than the clan has";
    EXPECT_EQ(clan.Guild.ClanCredits, 10);
    GameTime::Set(DateTime(2026, 12, 25, 0));
    clan.Guild.ClanCredits = 40;
    EXPECT_EQ(BuyTier(), 1);
}

TEST_F(ClanBossesTest, EndsWhenThePlayerStartsATask)
{
    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining), .TaskId = 0});
    client->Await<TaskStartedMessage>();
    client->Send(JoinClanBossFightMessage{.BossType = SkeletonWarrior});
    EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::GenericFailure) << "she has killed no spiders";
    client->Send(JoinClanBossFightMessage{.BossType = MalignantSpider});
    EXPECT_EQ(client->Await<JoinClanBossFightMessage>().ExistingParticipants,
              std::vector<std::string>{"Ada"});
    EXPECT_TRUE(ada.Task) << "while she waits";
    client->Send(StartClanBossFightMessage());
    client->Await<StartClanBossFightMessage>();
    EXPECT_FALSE(ada.Task);

    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining), .TaskId = 0});
    EXPECT_EQ(client->Await<LeaveClanBossFightMessage>().LeaveReason, ClanBossLeaveReason::PlayerLeft);
    EXPECT_FALSE(server->ClanBosses.FindByPlayer(ada));
    EXPECT_TRUE(ada.Task);
}

TEST_F(ClanBossesTest, KeepsLootUntilThereIsRoom)
{
    auto &loot = const_cast<ClanBossInfo *>(ClanBossDatabase::ClanBossInfos.At(MalignantSpider))->LootTable;
    loot = {{.ItemId = Gemstone, .ItemAmountMin = 2, .ItemAmountMax = 2, .Weight = 100}};
    for (const auto &[skill, experience] : NewPlayer("Ann").Experiences)
        ada.SetLevel(skill, 120);
    FillInventory();
    client->Send(JoinClanBossFightMessage{.BossType = MalignantSpider});
    client->Send(StartClanBossFightMessage());
    client->Await<StartClanBossFightMessage>();
    server->Console.Run("boss-health Ada 1");
    const auto won = client->Await<ClanBossDefeatedMessage>(0.5).Loot;
    ASSERT_FALSE(won.empty());
    EXPECT_EQ(ada.GetItemAmount(Gemstone), 0);
    MakeRoom();
    client->Await<CollectAllMinigameRewardItemsMessage>();
    EXPECT_EQ(ada.GetItemAmount(Gemstone), 2 * int(won.size()));
}

TEST_F(ClanBossesTest, KeepsTheLootOfThePreviousFight)
{
    FillInventory();
    client->Send(JoinClanBossFightMessage{.BossType = MalignantSpider});
    client->Send(StartCombatMessage{.TaskId = 0});
    client->Await<StartCombatMessage>();
    ada.Loot.Add(Gemstone, 2);
    client->Send(StartClanBossFightMessage());
    client->Await<StartClanBossFightMessage>();
    client->Send(CollectAllLootMessage()); // the client does this when it receives the end of its fight
    MakeRoom();
    client->Synchronize();
    EXPECT_FALSE(client->Take<CollectAllMinigameRewardItemsMessage>()) << "in the middle of this fight";
    client->Send(LeaveClanBossFightMessage());
    EXPECT_EQ(client->Await<CollectAllMinigameRewardItemsMessage>().ClaimedItems.At(Gemstone), 2);
}

TEST_F(ClanBossesTest, AllowsOtherFightsWhileWaiting)
{
    client->Send(JoinClanBossFightMessage{.BossType = MalignantSpider});
    client->Await<JoinClanBossFightMessage>();
    client->Send(StartCombatMessage{.TaskId = 0});
    client->Await<StartCombatMessage>();
    client->Send(StartClanBossFightMessage());
    EXPECT_EQ(client->Await<StartClanBossFightMessage>().ParticipatingPlayers->size(), 1);
    EXPECT_FALSE(ada.Fight);
}

TEST_F(ClanBossesTest, KeepsTheCombatGroupUntilTheFightBegins)
{
    ada.IsVerified = true;
    client->Send(CreateCombatTeamMessage{.TaskId = 0});
    client->Send(JoinClanBossFightMessage{.BossType = MalignantSpider});
    client->Await<JoinClanBossFightMessage>();
    EXPECT_TRUE(server->Parties.FindByPlayer<CombatGroup>(ada));
    client->Send(StartClanBossFightMessage());
    client->Await<StartClanBossFightMessage>();
    EXPECT_FALSE(server->Parties.FindByPlayer(ada));
}
