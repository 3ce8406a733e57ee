#include "data/shop/ShopPurchase.h"

#include <gtest/gtest.h>

#include "data/player/UpgradeDatabase.h"
#include "data/shop/ListingFault.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;

namespace
{
enum : int {
    MiningCape = 23,
    ArcheryCape = 54,
    SecondCape = 55,
    ThirdCape = 56,
    CompletionistCape = 52,
    FireBlade = 177
};

class ShopPurchaseTest : public testing::Test
{
protected:
    ShopPurchaseTest() { SampleData::Load(); }

    /// The shop's listing for an item, an upgrade or a cape.
    static ShopItem &Listing(RewardType type, int entityId)
    {
        for (const auto *listing : ShopDatabase::SortedShopItems)
            if (listing->RewardType == type && listing->EntityId == entityId)
                return const_cast<ShopItem &>(*listing); // each test loads its own game data
        throw std::out_of_range("The shop does not sell " + std::to_string(entityId));
    }
    static ShopItem &Listing(UpgradeType type) { return Listing(RewardType::Upgrade, int(type)); }
    static Upgrade &Record(UpgradeType type)
    {
        return const_cast<Upgrade &>(*UpgradeDatabase::Upgrades.At(type));
    }

    TestPlayer player;
};
} // namespace

TEST_F(ShopPurchaseTest, TradesInTheHighestOwnedCapeForTheNext)
{
    struct Case {
        std::vector<int> inventory, worn;
        std::vector<ItemChange> exchange;
        bool takesWorn = false;
    };
    const int flaming = Flaming(ArcheryCape);
    const auto &capes = Listing(RewardType::MasteryCape, ArcheryCape);
    for (const auto &[inventory, worn, exchange, takesWorn] : std::initializer_list<Case>{
             {{}, {}, {{ArcheryCape, 1}, {Gold, -80'000}}},
             {{ArcheryCape}, {}, {{ArcheryCape, -1}, {SecondCape, 1}, {Gold, -160'000}}},
             {{ArcheryCape, flaming}, {}, {{ArcheryCape, -1}, {SecondCape, 1}, {Gold, -160'000}}},
             {{flaming}, {}, {{flaming, -1}, {Flaming(SecondCape), 1}, {Gold, -160'000}}},
             {{flaming}, {ArcheryCape}, {{SecondCape, 1}, {Gold, -160'000}}, true},
             {{}, {flaming}, {{Flaming(SecondCape), 1}, {Gold, -160'000}}, true},
             {{ArcheryCape, SecondCape}, {}, {{SecondCape, -1}, {ThirdCape, 1}, {Gold, -240'000}}}}) {
        player.Items.clear();
        for (const int cape : inventory)
            player.Items[cape] = 1;
        player.Equipped = worn;
        const auto purchase = ShopPurchase::Of(capes, 1, player).value();
        EXPECT_EQ(purchase.GetExchange(), exchange) << testing::PrintToString(inventory);
        EXPECT_EQ(purchase.TradesInEquippedCape, takesWorn);
    }
    player.Equipped = {ThirdCape};
    EXPECT_FALSE(ShopPurchase::Of(capes, 1, player));
}

TEST_F(ShopPurchaseTest, CompletionistCapesRequireEverySkillExceptExterminating)
{
    const auto &listing = Listing(RewardType::MasteryCape, CompletionistCape);
    for (int skill = 1; skill < 20; ++skill)
        player.Levels[Skill(skill)] = 90; // the level that the first tier of the first cape requires
    EXPECT_TRUE(ShopPurchase::Of(listing, 1, player)->HasLevels(player));
    player.Levels[Skill::Brewing] = 89;
    EXPECT_FALSE(ShopPurchase::Of(listing, 1, player)->HasLevels(player));
    player.Levels[Skill::Brewing] = 90;
    const_cast<Item &>(ItemDatabase::GetItem(CompletionistCape)).Name = "cape_of_capes_2";
    EXPECT_FALSE(ShopPurchase::Of(listing, 1, player)->HasLevels(player)) << "goes by the second tier now";
    player.Items = {{Flaming(CompletionistCape), 1}};
    EXPECT_FALSE(ShopPurchase::Of(listing, 1, player));
}

TEST_F(ShopPurchaseTest, RejectsInvalidAmounts)
{
    using enum UpgradeType;
    const auto &blade = Listing(RewardType::Item, FireBlade);
    EXPECT_EQ(ShopPurchase::Of(blade, ShopPurchase::MaxAmount, player)->Gold, 899'999'910'000);
    player.Upgrades = {{upgrade_offline_progression, 2}, {upgrade_automatic_eating, 1}};
    const auto &offline = Listing(upgrade_offline_progression);
    EXPECT_EQ(ShopPurchase::Of(offline, 2, player)->Gold, 29'000);
    for (const auto &[listing, amount] : std::initializer_list<std::pair<const ShopItem &, int>>{
             {blade, 0},
             {blade, -1},
             {blade, ShopPurchase::MaxAmount + 1},
             {offline, 3},
             {offline, std::numeric_limits<int>::max()},
             {Listing(upgrade_woodcutting_boost), 2}, // cannot be bought in bulk
             {Listing(upgrade_automatic_eating), 1},  // already owned
             {Listing(RewardType::MasteryCape, ArcheryCape), 2},
             {Listing(RewardType::MasteryCape, CompletionistCape), 2}})
        EXPECT_FALSE(ShopPurchase::Of(listing, amount, player)) << listing.EntityId << " × " << amount;
}

TEST_F(ShopPurchaseTest, RejectsFaultyListings)
{
    using enum UpgradeType;
    Record(upgrade_farming).Costs.pop_back();
    Record(upgrade_woodcutting_boost).SkillRequirements[0].Requirements.pop_back();
    Record(upgrade_housing).ItemCosts[0].Item = 9999;
    Listing(RewardType::Item, Pickaxe).EntityId = 9999;
    Listing(upgrade_loadouts).EntityId = int(clan_upgrade_get_up);
    Listing(RewardType::MasteryCape, CompletionistCape + 1).EntityId =
        ThirdCape; // the first chain of capes has two tiers
    Listing(RewardType::MasteryCape, MiningCape).MultipleItemEntries[1].ItemId = 9999;
    Listing(RewardType::MasteryCape, ArcheryCape).MultipleItemEntries.clear();
    Listing(RewardType::Item, Helm).RewardType = RewardType(7);

    std::string faults;
    for (const auto *listing : ShopDatabase::SortedShopItems)
        if (const auto fault = FindFault(*listing); !fault.empty()) {
            faults += fault + '\n';
            EXPECT_FALSE(ShopPurchase::Of(*listing, 1, player)) << fault;
        }
    EXPECT_EQ(faults, "unknown item 9999\n"
                      "unknown kind of reward 7\n"
                      "unknown item 9999\n"
                      "no player's upgrade: clan_upgrade_get_up\n"
                      "unknown item 9999\n"
                      "upgrade_woodcutting_boost lacks something for some of its tiers\n"
                      "upgrade_farming lacks something for some of its tiers\n"
                      "a cape without tiers\n"
                      "cape_archery_tier_3 names no tier of the first cape\n");
}
