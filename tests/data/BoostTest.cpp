#include <gtest/gtest.h>

#include "data/items/ItemDatabase.h"
#include "data/player/BoostManager.h"
#include "data/player/UpgradeDatabase.h"
#include "data/skilling/ToolbeltHandler.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

namespace
{
using namespace SampleItems;
enum { RefinedPickaxe = 29, GreatPickaxe = 30, Toolbelt = 560 };

class BoostTest : public testing::Test
{
protected:
    void SetUp() override { SampleData::Load(); }
    /// Returns an item that the test can change. Each test loads its own game data.
    static Item &GetEditableItem(int itemId) { return const_cast<Item &>(ItemDatabase::GetItem(itemId)); }

    TestPlayer player;
};
} // namespace

TEST_F(BoostTest, TruncatesEquipmentAndToolbeltBoostsButNotEnchantments)
{
    GetEditableItem(Boots).SkillBoost->BoostPercentage = 3.6f;
    GetEditableItem(Pickaxe).SkillBoost->BoostPercentage = 7.9f;
    GetEditableItem(EnchantedRing).EnchantmentBoost = 5;
    const int flamingRing = Flaming(EnchantedRing);
    player.Equipped = {Boots, flamingRing, Toolbelt};
    player.Items = {{Pickaxe, 1}};
    player.Levels = {{Skill::Mining, 1}};
    player.Upgrades = {{UpgradeType::upgrade_toolbelt, 2}};
    player.Enchantments.Add(flamingRing, {Skill::Mining});
    player.Enchantments.Add(42, {Skill::Mining}); // not equipped
    EXPECT_EQ(BoostManager::GetSkillingSpeedBoost(Skill::Mining, player), 15);
    EXPECT_EQ(BoostManager::GetSkillingSpeedBoost(Skill::Fishing, player), 0);

    player.Potions = {PotionType::AncientKnowledge};
    EXPECT_FLOAT_EQ(BoostManager::GetSkillingSpeedBoost(Skill::Mining, player),
                    16.5f); // the potion raises the 5 % of the enchantment to 6.5 %
}

TEST_F(BoostTest, ToolbeltUsesTheBestToolWithinThePlayersLevel)
{
    struct Case {
        int tiers, level;
        std::vector<int> worn;
        float boost;
    };
    player.Items = {{Pickaxe, 1}, {RefinedPickaxe, 1}, {GreatPickaxe, 1}};
    for (const auto &[tiers, level, worn, boost] :
         {Case{2, 30, {Toolbelt}, 8.5}, Case{2, 25, {Toolbelt}, 6}, Case{2, 0, {Toolbelt}, 0},
          Case{1, 30, {Toolbelt}, 0}, Case{2, 30, {}, 0}, Case{2, 30, {Pickaxe, Toolbelt}, 0}}) {
        player.Upgrades = {{UpgradeType::upgrade_toolbelt, tiers}};
        player.Levels = {{Skill::Mining, level}};
        player.Equipped = worn;
        EXPECT_EQ(ToolbeltHandler::GetBoostPercentageFromToolbelt(Skill::Mining, player), boost)
            << tiers << " tiers, level " << level << ", " << worn.size() << " worn";
        EXPECT_EQ(ToolbeltHandler::GetBoostPercentageFromToolbelt(ItemDatabase::GetItem(Pickaxe), player),
                  boost);
        EXPECT_EQ(ToolbeltHandler::GetBoostPercentageFromToolbelt(ItemDatabase::GetItem(Ore), player), 0);
    }

    const auto best = [&] {
        return ToolbeltHandler::GetHighestLevelToolAvailableFromInventoryForTask(Skill::Mining, player)
            ->ItemId;
    };
    GetEditableItem(GreatPickaxe).LevelRequirement.reset();
    EXPECT_EQ(best(), RefinedPickaxe);
    GetEditableItem(Pickaxe).LevelRequirement.reset();
    GetEditableItem(RefinedPickaxe).LevelRequirement.reset();
    EXPECT_EQ(best(), GreatPickaxe);
}

TEST_F(BoostTest, CompletionistCapeBoostsEverySkill)
{
    constexpr int cape = 53; // tier 2, for which the shop's first chain of capes gives 5 %
    GetEditableItem(cape).SkillBoost = SkillBoost{Skill::Fishing, 1};
    for (const int worn : {cape, Flaming(cape)}) {
        player.Equipped = {worn};
        EXPECT_EQ(BoostManager::GetEquipmentBoost(Skill::Defence, player), 5) << worn;
        EXPECT_EQ(BoostManager::GetEquipmentBoost(Skill::Fishing, player), 6) << worn;
    }
    EXPECT_EQ(BoostManager::GetSkillingSpeedBoost(Skill::None, player), 0);

    GetEditableItem(cape).Name = "cape_completionist_tier_7";
    EXPECT_EQ(BoostManager::GetEquipmentBoost(Skill::Defence, player), 0);
}

TEST_F(BoostTest, UpgradesShowTheOwnedTier)
{
    const auto &housing = *UpgradeDatabase::Upgrades.At(UpgradeType::upgrade_housing);
    const auto &eating = *UpgradeDatabase::Upgrades.At(UpgradeType::upgrade_automatic_eating);
    EXPECT_FALSE(eating.IsMaxTier(0, player));
    EXPECT_EQ(housing.GetSpritePath(player), "UpgradeIcons/" + housing.TierNameLocKeys[0]);

    player.Upgrades = {{eating.Type, 1}, {housing.Type, 2}};
    player.ClanHouseBoost = 3;
    EXPECT_TRUE(eating.IsMaxTier(0, player));
    EXPECT_FALSE(housing.IsMaxTier(0, player));
    EXPECT_TRUE(housing.IsMaxTier(1, player));
    EXPECT_EQ(housing.GetSpritePath(player), "UpgradeIcons/" + housing.TierNameLocKeys[1]);
    EXPECT_EQ(eating.GetSpritePath(player), "UpgradeIcons/upgrade_automatic_eating");
    EXPECT_EQ(BoostManager::GetExperienceBoostFromHousing(player), 7);
}
