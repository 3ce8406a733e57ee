#include "data/loadouts/LoadoutRules.h"

#include <gtest/gtest.h>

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
