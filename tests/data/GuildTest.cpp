#include <gtest/gtest.h>

#include "data/clan/ClanPrice.h"
#include "data/clan/Guild.h"
#include "data/clan/HouseDatabase.h"
#include "data/inventory/InventoryLimits.h"
#include "data/player/Upgrade.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "server/SampleData.h"
#include "tests/LogLines.h"
#include "tests/SampleItems.h"

using namespace SampleItems;
using ItemDatabase::GetItem;

namespace
{
constexpr int Max = std::numeric_limits<int>::max();

class GuildTest : public testing::Test
{
protected:
    GuildTest()
    {
        SampleData::Load();
        guild.AllMembers = {{"A", {.HasVaultAccess = true}},
                            {"B", {.Rank = GuildRank::leader}},
                            {"C", {.Rank = GuildRank::deputy}},
                            {"D", {}}};
    }

    /// The names of the members for whom `condition` returns true, in the order of the member list.
    std::string GetMemberNames(bool (Guild::*condition)(const std::string &) const = nullptr) const
    {
        std::string names;
        for (const auto &[name, member] : guild.AllMembers)
            if (!condition || (guild.*condition)(name))
                names += name;
        return names;
    }

    Guild guild;
};
} // namespace

TEST_F(GuildTest, GivesRightsByRankAndThrowsForUnknownNames)
{
    EXPECT_EQ(GetMemberNames(&Guild::PlayerHasAdminPriviledges), "BC");
    EXPECT_EQ(GetMemberNames(&Guild::PlayerHasVaultAccess), "AB");
    EXPECT_THROW(guild.PlayerHasAdminPriviledges("b"), std::out_of_range);
    EXPECT_THROW(guild.PlayerHasVaultAccess("b"), std::out_of_range);

    EXPECT_EQ(guild.TryGetPlayerWithRank(GuildRank::member)->first, "A");
    guild.AllMembers.Remove("B");
    EXPECT_EQ(guild.TryGetPlayerWithRank(GuildRank::leader), nullptr);
}

TEST_F(GuildTest, SortsMembersByRankAndRenamesThemInPlace)
{
    for (const char name : std::string_view("ZYXWVUTSRQPONMLK")) // enough members to reveal an unstable sort
        guild.AllMembers.Add({name}, {});
    guild.ReorderMembersBasedOnRank();
    guild.RenameMember("C", "E");
    guild.RenameMember("A", "B");
    guild.RenameMember("nobody", "F");
    EXPECT_EQ(GetMemberNames(), "BEADZYXWVUTSRQPONMLK");
    EXPECT_EQ(GetMemberNames(&Guild::PlayerHasAdminPriviledges), "BE");
}

TEST_F(GuildTest, TriplesEarnedCreditsWhileAnIronmanIsAMember)
{
    guild.AllMembers.At("D").GameMode = GameMode::Ironman;
    EXPECT_EQ(guild.ApplyCreditModifiers(10), 30);
    EXPECT_EQ(guild.ApplyCreditModifiers(1'000'000'000), Max);
    guild.AllMembers.Remove("D");
    EXPECT_EQ(guild.ApplyCreditModifiers(10), 10);
}

TEST_F(GuildTest, IgnoresMissingCreditsAndNeverOverflows)
{
    for (const int credits : {500, 0, -3})
        guild.SetClanCredits(credits);
    guild.DeductClanCredits(600);
    EXPECT_EQ(guild.ClanCredits, -100);
    guild.DeductClanCredits(Max);
    EXPECT_EQ(guild.ClanCredits, std::numeric_limits<int>::min());
    guild.SetClanCredits(5);
    guild.AddClanCredits(Max);
    EXPECT_EQ(guild.ClanCredits, Max);
}

TEST_F(GuildTest, TotalLevelIncludesTwentySkills)
{
    EXPECT_EQ(guild.GetTotalLevel(), 20);
    guild.SetExperience(Skill::Mining, float(SkillManager::GetExperienceForLevel(12)));
    EXPECT_EQ(guild.GetLevelInSkill(Skill::Mining), 12);
    EXPECT_EQ(guild.GetTotalLevel(), 31);
    EXPECT_THROW(guild.GetLevelInSkill(Skill::None), std::out_of_range);
}

TEST_F(GuildTest, OffersOnlyTheNextHouse)
{
    struct Case {
        int houseId;
        std::string purchasable, viewable;
        int boost, vaultSlots, errors;
    };
    const Case cases[] = {{0, "1", "01", 2, 40, 0}, {-1, "0", "0", 0, 30, 0}, {1, "2", "012", 4, 55, 0},
                          {3, "0", "0", 0, 30, 1},  {2, "", "012", 7, 80, 0}, {-2, "0", "0", 0, 30, 1}};
    for (const auto &expected : cases) {
        SCOPED_TRACE(expected.houseId);
        const LogLines log;
        guild.SetHouseId(expected.houseId);
        std::string purchasable, viewable;
        for (int id = 0; const auto *house : HouseDatabase::GuildHouseList) {
            purchasable += guild.HouseIsPurchasable(house) ? std::to_string(id) : "";
            viewable += guild.HouseIsViewable(house) ? std::to_string(id) : "";
            ++id;
        }
        EXPECT_EQ(purchasable, expected.purchasable);
        EXPECT_EQ(viewable, expected.viewable);
        EXPECT_TRUE(guild.HouseIsViewable(nullptr));
        EXPECT_EQ(guild.GetHouseBoost(), expected.boost);
        EXPECT_EQ(guild.GetMaxStorageCount(), expected.vaultSlots);
        EXPECT_EQ(log.Count("no clan house"), expected.errors);
    }
    guild.SetActiveHouse(HouseDatabase::GuildHouseList[1]);
    EXPECT_EQ(guild.HouseId, 1);
}

TEST_F(GuildTest, LimitsPurchasedVaultSlotsByGameMode)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    const int ironmanLimit = settings.IAPMaxPurchasableClanVaultSpaceIronman;
    ASSERT_LT(ironmanLimit, settings.IAPMaxPurchasableClanVaultSpace);
    guild.AddPurchasedSlotsToVault(ironmanLimit);
    EXPECT_EQ(guild.GetMaxStorageCount(), 30 + ironmanLimit);
    EXPECT_EQ(guild.GetMaxStorageCountWithoutIAP(), 30);
    EXPECT_FALSE(guild.ClanVaultSlotsMaxedOut());
    guild.AllMembers.At("D").GameMode = GameMode::Ironman;
    EXPECT_TRUE(guild.ClanVaultSlotsMaxedOut());
}

TEST_F(GuildTest, RemovesAWholeAmountFromTheVaultOrNothing)
{
    auto &vault = guild.Vault;
    vault.Setup({{Plank, 40}, {Gold, 7}, {Ore, 5}, {Tin, 9}}, 5'000'000'000.75);
    const std::pair<int, std::int64_t> costs[] = {
        {Plank, 15}, {Ore, 5}, {Tin, 10}, {Tin, -1}, {Coal, 1}, {Gold, 5'000'000'001}, {Gold, 4'000'000'000}};
    for (const auto &[itemId, amount] : costs)
        vault.RemoveItem(GetItem(itemId), amount);
    EXPECT_EQ(vault.Items, (OrderedMap<int, int>{{Plank, 25}, {Tin, 9}}));
    EXPECT_EQ(vault.Gold, 1'000'000'000);
    EXPECT_FALSE(vault.HasEnoughOfItem(GetItem(Ore), 0));
}

TEST_F(GuildTest, LimitsTheVaultByItemTypesAndGold)
{
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Gold && itemId != Ore && guild.Vault.Items.Size() < 30)
            guild.Vault.AddItem(*item, 1);
    EXPECT_FALSE(guild.HasRoomInVault(GetItem(Ore), 1));
    EXPECT_TRUE(guild.HasRoomInVault(GetItem(Tin), 1'000));
    const auto maximum = InventoryLimits::MaxGold();
    guild.Vault.Gold = maximum - 5;
    EXPECT_TRUE(guild.HasRoomInVault(GetItem(Gold), 5));
    EXPECT_FALSE(guild.HasRoomInVault(GetItem(Gold), 6));
}

TEST_F(GuildTest, SortingTheVaultFailsWithoutChanges)
{
    constexpr int unknown = 99'999;
    auto &items = guild.Vault.Items;
    const OrderedMap<int, int> before = {{unknown, 4}, {Plank, 3}, {CookedFish, 2}, {Ore, 1}};
    items = before;
    EXPECT_THROW(guild.Vault.Sort({ItemCategory::Food, ItemCategory::OresAndBars}), std::out_of_range);
    EXPECT_EQ(items, before);
    guild.Vault.Sort({ItemCategory::Food, ItemCategory::OresAndBars, ItemCategory::LogsAndPlanks});
    EXPECT_EQ(items, (OrderedMap<int, int>{{CookedFish, 2}, {Ore, 1}, {Plank, 3}, {unknown, 4}}));
}

TEST_F(GuildTest, FindsWhatIsMissingForAPurchase)
{
    const ClanPrice hall(*HouseDatabase::GuildHouseList[1]); // costs 900 credits, 200 planks and 100 bars
    guild.ClanCredits = 899;
    guild.Vault.SetupItems({{Plank, 200}, {BronzeBar, 99}});
    EXPECT_FALSE(hall.HasEnoughCredits(guild));
    ASSERT_EQ(hall.FindMissingItems(guild).size(), 1u);
    EXPECT_EQ(hall.FindMissingItems(guild)[0].Item, BronzeBar);
    EXPECT_EQ(hall.FindMissingLevel(guild)->Level, 25);
    guild.SetExperience(Skill::Carpentry, float(SkillManager::GetExperienceForLevel(25)));
    EXPECT_EQ(hall.FindMissingLevel(guild)->Skill, Skill::Smithing);

    Upgrade upgrade{.SkillRequirements = {{Skill::Mining, {0}}, {Skill::Fishing, {2, 1}}}};
    EXPECT_EQ(ClanPrice(upgrade).RequiredLevels.size(), 1u) << "a level of 0 asks for nothing";
    EXPECT_FALSE(ClanPrice(upgrade).CanBePaidBy(guild));
    guild.SetExperience(Skill::Fishing, float(SkillManager::GetExperienceForLevel(2)));
    EXPECT_TRUE(ClanPrice(upgrade).CanBePaidBy(guild));
}

TEST_F(GuildTest, KeepsTheContributorsIfAQuestListIsMissing)
{
    const Guild::Quests quests = {{.EntityId = 4, .FullAmountRequired = 3}};
    guild.UpdateQuests(quests, {"A"}, quests, {"B"}, {});
    guild.UpdateQuests(quests, {}, std::nullopt, {}, {});
    EXPECT_TRUE(guild.SkillingContributors.empty());
    EXPECT_EQ(guild.CombatContributors, std::vector<std::string>{"B"});
    EXPECT_FALSE(guild.HasUnfinishedCombatQuest(4));
}
