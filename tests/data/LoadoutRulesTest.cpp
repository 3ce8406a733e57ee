#include "data/loadouts/LoadoutRules.h"

#include <gtest/gtest.h>

#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

TEST(LoadoutRules, CountUnlockedLoadouts)
{
    TestPlayer player;
    for (const auto &[tiers, loadouts] : {std::pair(0, 3), {1, 4}, {2, 5}, {50, LoadoutRules::Count}}) {
        player.Upgrades[UpgradeType::upgrade_loadouts] = tiers;
        EXPECT_EQ(LoadoutRules::CountUnlocked(player), loadouts);
    }
}

TEST(LoadoutRules, AllowThirtyCharactersAndCountEmojisTwice)
{
    const std::string thirty = "Ævar the miner of Far Eyja, Jó";
    EXPECT_FALSE(LoadoutRules::IsTooLong(thirty));
    EXPECT_TRUE(LoadoutRules::IsTooLong(thirty + "n"));
    EXPECT_FALSE(LoadoutRules::IsTooLong(std::string(28, 'a') + "⛏"));
    EXPECT_FALSE(LoadoutRules::IsTooLong(std::string(28, 'a') + "🪓"));
    EXPECT_TRUE(LoadoutRules::IsTooLong(std::string(29, 'a') + "🪓"));
}

TEST(LoadoutRules, FindLaterVersionsOfAnItem)
{
    using namespace SampleItems;
    SampleData::Load();
    constexpr int Hatchet = 12, GreatHatchet = 33, MiningCape = 23, NextMiningCape = 24, ArcheryCape = 54,
                  LastArcheryCape = 56, Finch = 763, GrownFinch = 776, TideRing = 46, EnchantedTideRing = 47;
    for (const auto &[saved, owned] : {std::pair(Hatchet, GreatHatchet),
                                       {Flaming(Hatchet), Flaming(GreatHatchet)},
                                       {MiningCape, NextMiningCape},
                                       {ArcheryCape, LastArcheryCape},
                                       {Finch, GrownFinch},
                                       {Ring, EnchantedRing},
                                       {Ring, TideRing},
                                       {EnchantedRing, EnchantedTideRing}}) {
        SCOPED_TRACE(ItemDatabase::GetItem(saved).Name);
        TestPlayer player;
        for (const auto &member : MembersOf<Skill>().All())
            player.Levels[Skill(member.value)] = 120;
        player.Items[owned] = 1;
        EXPECT_EQ(LoadoutRules::FindOwnedVersions({saved}, player), std::vector{owned});
        EXPECT_TRUE(LoadoutRules::FindItemsNoLongerOwned({saved}, player).empty());
        EXPECT_EQ(LoadoutRules::FindItemsNoLongerOwned({owned}, TestPlayer()), std::vector{owned});
        player.Items[saved] = 1;
        EXPECT_EQ(LoadoutRules::FindOwnedVersions({saved}, player), std::vector{saved})
            << "the player still owns the saved item";
    }
    TestPlayer beginner;
    beginner.Items = {{GreatHatchet, 1}, {MiningCape, 1}};
    EXPECT_EQ(LoadoutRules::FindItemsNoLongerOwned({Hatchet, NextMiningCape}, beginner),
              (std::vector{Hatchet, NextMiningCape}))
        << "the level is too low for one item, and the other cannot become an earlier version";
}
