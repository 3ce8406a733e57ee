#include <gtest/gtest.h>

#include "data/items/ItemDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "engine/LocalizationManager.h"
#include "server/SampleData.h"
#include "tests/StepUntil.h"
#include "tests/data/TestPlayer.h"

using ItemDatabase::GetItem;

class ItemTextsTest : public testing::Test
{
protected:
    TestPlayer player;

    void SetUp() override
    {
        SampleData::Load();
        ASSERT_TRUE(StepThrough(LocalizationManager::Initialize("English")));
    }
};

TEST_F(ItemTextsTest, ContainNoKeysOrPlaceholders)
{
    for (const auto &[id, item] : ItemDatabase::ItemList) {
        auto texts = item->GetActiveBonusesAndBoosts();
        texts.push_back(item->GetLocalizedName(false, player));
        texts.push_back(item->GetLocalizedDescription(player));
        for (const auto &text : texts)
            EXPECT_TRUE(!text.empty() && text.find_first_of("_{") == text.npos) << item->Name << ": " << text;
    }
}

TEST_F(ItemTextsTest, NameCosmeticVariantsCapesAndOwnEnchantments)
{
    player.Enchantments = {{17, {Skill::Mining, Skill::Fishing}}};
    EXPECT_EQ(GetItem(17).GetLocalizedName(false, player), "Enchanted silver ring");
    EXPECT_EQ(GetItem(17).GetLocalizedName(true, player),
              "Enchanted silver ring <sprite name=Fishing> <sprite name=Mining>");
    EXPECT_EQ(GetItem(171002).GetLocalizedName(true, player),
              "Enchanted silver ring (ghostly) <sprite name=Fishing> <sprite name=Mining>");
    EXPECT_TRUE(GetItem(171002).IsEnchanted(player));
    EXPECT_FALSE(GetItem(16).IsEnchanted(player));
    EXPECT_EQ(GetItem(171002).GetLocalizedNameWithoutEnchantments(true, player),
              "Enchanted silver ring (ghostly)");
    EXPECT_EQ(GetItem(241001).GetLocalizedName(true, player), "Mining cape, tier 2 (flaming)");
    EXPECT_EQ(GetItem(801).GetLocalizedName(true, player), "Scroll of embers");
}

TEST_F(ItemTextsTest, DescriptionsContainTheItemsOwnNumbers)
{
    player.Upgrades[UpgradeType::upgrade_toolbelt] = 1;
    const std::pair<int, const char *> cases[] = {
        {26, "by 12% against this monster: Cave lurker"},
        {28, "10% more strength"},
        {20, "5% more Mining experience"},
        {560, "at hand for: <sprite name="},
        {24, "Boosts Mining by 5%"},
        {56, "Boosts Archery in combat by 8%"},
        {21, "10% faster for 15 minutes"},
        {59, "15% chance to get the worth of your work in gold as well, for 20 minutes"},
        {736, "20% chance that a spell hits up to 25% harder, for 15 minutes"},
        {25, "8% chance to steal life, with a power of 1.5"},
        {14, "5% more strength"},
    };
    for (const auto &[id, part] : cases) {
        const auto description = GetItem(id).GetLocalizedDescription(player);
        EXPECT_NE(description.find(part), description.npos) << description;
    }
}

TEST_F(ItemTextsTest, VariantsUseTheIconOfTheOriginal)
{
    EXPECT_EQ(GetItem(471003).GetSpritePath(), "ItemIcons/silver_ring_tide");
    EXPECT_EQ(ItemDatabase::GetItemSpriteName(GetItem(47)), "silver_ring");

    using enum UpgradeType;
    const auto &house = *UpgradeDatabase::Upgrades.At(upgrade_housing);
    EXPECT_EQ(house.GetSpritePath(player), "UpgradeIcons/house_lean_to");
    player.Upgrades[upgrade_housing] = 2;
    EXPECT_EQ(house.GetSpritePath(player), "UpgradeIcons/house_cottage");
    EXPECT_EQ(UpgradeDatabase::Upgrades.At(upgrade_toolbelt)->GetSpritePath(player),
              "UpgradeIcons/upgrade_toolbelt");
}
