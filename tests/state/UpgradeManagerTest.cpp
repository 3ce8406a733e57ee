#include "base/Random.h"
#include "tests/state/PlayerTest.h"

using enum UpgradeType;

namespace
{
class UpgradeManagerTest : public PlayerTest
{
};
} // namespace

TEST_F(UpgradeManagerTest, CountsPurchasedTiers)
{
    constexpr auto type = upgrade_woodcutting_boost;
    SignIn();
    auto &upgrades = game->upgrades;
    RecordEvents("bought", UpgradeManager::OnUpgradePurchased);
    const auto numbers = [&] {
        return std::vector{upgrades.GetNextTier(type), upgrades.GetTierTextFormat(type),
                           upgrades.GetNextTierTextFormat(type), upgrades.GetCurrentBenefit(type)};
    };
    EXPECT_EQ(numbers(), (std::vector{0, 1, 1, 0}));
    upgrades.HandleNewUnlock(type, 1);
    EXPECT_EQ(numbers(), (std::vector{1, 1, 2, 5}));
    EXPECT_FALSE(upgrades.UpgradeIsMaxed(type));
    upgrades.HandleNewUnlock(type, 4);
    EXPECT_EQ(numbers(), (std::vector{5, 5, 6, 25}));
    EXPECT_TRUE(upgrades.UpgradeIsMaxed(type));
    EXPECT_EQ(TakeEvents(), "bought upgrade_woodcutting_boost 1 1, bought upgrade_woodcutting_boost 4 0");
    upgrades.HandleNewUnlock(type, 1); // There is no such tier.
    EXPECT_EQ(upgrades.GetCurrentBenefit(type), 0);
}

TEST_F(UpgradeManagerTest, RequiresGoldItemsAndLevels)
{
    struct Case {
        int gold, planks, level;
        bool possible;
    };
    for (const auto &[gold, planks, level, possible] : {Case{2500, 20, 5, true}, Case{2499, 20, 5, false},
                                                        Case{2500, 19, 5, false}, Case{2500, 20, 4, false}}) {
        sample = SamplePlayer({{Gold, gold}, {Plank, planks}});
        sample.SetLevel(Skill::Carpentry, level);
        SignIn();
        EXPECT_EQ(game->upgrades.CanPurchaseNextTier(upgrade_housing), possible)
            << gold << ' ' << planks << ' ' << level;
    }
}

TEST_F(UpgradeManagerTest, CalculatesThePriceFromTheNextTier)
{
    struct Case {
        int gold, level, tiers;
        bool possible;
    };
    sample.Upgrades.Add(upgrade_woodcutting_boost, 1);
    for (const auto &[gold, level, tiers, possible] :
         {Case{66'000, 40, 3, true}, Case{65'999, 40, 3, false}, Case{66'000, 39, 3, false},
          Case{999'999, 99, 4, false}, Case{999'999, 99, std::numeric_limits<int>::max(), false}}) {
        sample.Gold = gold;
        sample.SetLevel(Skill::Woodcutting, level);
        SignIn();
        EXPECT_EQ(game->upgrades.CanPurchaseBulk(upgrade_woodcutting_boost, tiers), possible)
            << gold << ' ' << level << ' ' << tiers;
    }
}

TEST_F(UpgradeManagerTest, ActivatesWithTheProbabilityOfItsBenefit)
{
    struct EveryNumber : Random {
        int Next(int min, int max) override { return min + drawn++ % (max - min); }
        int drawn = 0;
    } random;
    sample.Upgrades.Add(upgrade_combat_dodge, 1);
    SignIn();
    int dodged = 0;
    for (int attack = 0; attack < 100; ++attack)
        dodged += game->upgrades.ActivateUpgrade(upgrade_combat_dodge, random);
    EXPECT_EQ(dodged, 6);
    EXPECT_FALSE(game->upgrades.ActivateUpgrade(upgrade_teamwork, random));
}

TEST_F(UpgradeManagerTest, UnlocksTheHouseAchievements)
{
    SignIn();
    RecordEvents("achieved", Achievements::OnEarned);
    game->upgrades.InitializeLoadedUpgrades({{upgrade_housing, 0}});
    EXPECT_EQ(TakeEvents(), "achieved PurchaseFirstHouse");
    game->upgrades.InitializeLoadedUpgrades({{upgrade_housing, 1}});
    EXPECT_EQ(TakeEvents(), "achieved PurchaseFirstHouse, achieved PurchaseLastHouse");
}
