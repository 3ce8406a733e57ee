#include "data/inventory/InventoryLimits.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "messages/ItemMessages.h"
#include "server/clan/Clans.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"
#include "transport/FrameMessageBuilder.h"

using namespace SampleItems;
using enum ErrorType;

namespace
{
constexpr int PatronSeal = 337, BoundPatronSeal = 551;

/// Runa is a member of a clan that Signe leads.
class ClanVaultsTest : public ServerTest
{
protected:
    ClanVaultsTest() { server->Console.Run("clan-join Runa Lanternkeepers"); }

    Bot &Runa() { return server->Bots[BotName::Runa]; }
    Bot &Signe() { return server->Bots[BotName::Signe]; }
    Guild &Clan() { return server->Clans.Find("Lanternkeepers")->Guild; }
    std::optional<ErrorType> Deposit(int itemId, int amount)
    {
        return Runa().Send(SendItemToGuildMessage{.ItemId = itemId, .ItemAmount = amount});
    }
    std::optional<ErrorType> Withdraw(int itemId, int amount)
    {
        return Runa().Send(WithdrawItemFromGuildMessage{.ItemId = itemId, .ItemAmount = amount});
    }
};
} // namespace

TEST_F(ClanVaultsTest, CheckDepositsAndWithdrawals)
{
    auto &runa = Runa().Player;
    runa.Created = GameTime::Now();
    for (const int itemId : {int(Loaf), PatronSeal, int(Ore)})
        runa.AddItem(itemId, 5);
    EXPECT_EQ(Deposit(Loaf, runa.Inventory.AmountOf(Loaf) + 1), GenericFailure);
    EXPECT_EQ(Deposit(Loaf, -1), GenericFailure);
    EXPECT_EQ(Deposit(99'999, 1), GenericFailure);
    EXPECT_EQ(Deposit(PatronSeal, 1), GenericFailure) << "her account is too young";
    Clan().Vault.Items.At(Ore) = InventoryLimits::MaxStack() - 1;
    EXPECT_EQ(Deposit(Ore, 2), ActionWouldPutPlayerAboveItemLimit);
    EXPECT_EQ(Deposit(Ore, 1), std::nullopt);
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Loaf && itemId != Plank && int(Clan().Vault.Items.Size()) < Clan().GetMaxStorageCount())
            Clan().Vault.AddItem(*item, 1);
    EXPECT_EQ(Deposit(Loaf, 1), ClanVaultFull);

    EXPECT_EQ(Withdraw(Plank, 1), GenericFailure) << "she has no key";
    Signe().Send(UpdateGuildVaultAccessMessage{.Username = "Runa"});
    EXPECT_EQ(Withdraw(Plank, 91), GenericFailure);
    const int held = runa.Inventory.AmountOf(Ore);
    EXPECT_EQ(Withdraw(Ore, InventoryLimits::MaxStack()), InventoryTooFull);
    EXPECT_EQ(runa.Inventory.AmountOf(Ore), held);
    EXPECT_EQ(Withdraw(Plank, 90), std::nullopt);
    EXPECT_FALSE(Clan().Vault.Items.Contains(Plank));
    // The vault may contain enchanted items, because older versions accepted them.
    Clan().Vault.AddItem(ItemDatabase::GetItem(EnchantedRing), 1);
    EXPECT_EQ(Withdraw(EnchantedRing, 1), std::nullopt);
    EXPECT_EQ(Deposit(EnchantedRing, 1), GenericFailure);
    // A patron seal can be passed on only once: the receiver gets a bound seal.
    Clan().Vault.AddItem(ItemDatabase::GetItem(PatronSeal), 1);
    EXPECT_EQ(Withdraw(PatronSeal, 1), std::nullopt);
    EXPECT_EQ(runa.GetItemAmount(BoundPatronSeal), 1) << "nobody passes it on twice";
}

TEST_F(ClanVaultsTest, OnlyAdminsSortAndSpend)
{
    const AutoSortItemsMessage sort{.OrderedCategories = {ItemCategory::Food}, .IsClanVault = true};
    const PurchaseClanUpgradeMessage upgrade{.Upgrade = UpgradeType::clan_upgrade_group_effort};
    Clan().SetClanCredits(500);
    EXPECT_EQ(Runa().Send(sort), GenericFailure);
    EXPECT_EQ(Runa().Send(upgrade), GenericFailure);
    EXPECT_EQ(Runa().Send(PurchaseGuildHouseMessage()), GenericFailure);

    EXPECT_EQ(Signe().Send(sort), GenericFailure) << "not all categories are named";
    EXPECT_EQ(Signe().Send(PurchaseGuildHouseMessage()), GenericFailure) << "it is too dear";
    EXPECT_EQ(Signe().Send(upgrade), std::nullopt);
    EXPECT_EQ(Clan().ClanCredits, 0);
    Clan().SetClanCredits(10'000);
    EXPECT_EQ(Signe().Send(upgrade), GenericFailure) << "the clan has it";
    EXPECT_EQ(Signe().Send(PurchaseClanUpgradeMessage{.Upgrade = UpgradeType::clan_upgrade_easy_events}),
              GenericFailure);
}

TEST_F(ClanVaultsTest, TheLargestClanFitsIntoOneFrame)
{
    PlayerJoinedGuildMessage message{.PlayerJoining = "Ada"};
    for (int member = 0; member < 200; ++member)
        message.Members.Add("Longest-Name-" + std::to_string(100 + member), {.Rank = GuildRank::deputy,
                                                                             .IsOnline = true,
                                                                             .HasVaultAccess = true,
                                                                             .GameMode = GameMode::Default,
                                                                             .LogoutTime = GameTime::Now()});
    for (int kind = 0; kind < 500; ++kind)
        message.Vault.Add(1000 + kind, 2'000'000'000);
    EXPECT_LT(ToJson(message).size(), size_t(FrameMessageBuilder::MaxContentLength));
}
