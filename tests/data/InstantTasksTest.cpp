#include <gtest/gtest.h>

#include "data/items/ItemDatabase.h"
#include "data/skilling/Refinement.h"
#include "data/skilling/SymbolJewellery.h"
#include "data/skilling/TaskDatabase.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;

namespace
{
enum { TideSymbol = 45, TideRing = 46, EnchantedTideRing = 47, GreatSpear = 28 };

class InstantTasksTest : public testing::Test
{
protected:
    void SetUp() override { SampleData::Load(); }

    static const JobTask &Task(TaskType type, std::string_view name)
    {
        return *TaskDatabase::FindTaskIf(type, [&](const JobTask &task) { return task.Name == name; });
    }
    static int RefinedId(int itemId)
    {
        const auto *refined = Refinement::GetRefinedItem(ItemDatabase::GetItem(itemId));
        return refined ? refined->ItemId : 0;
    }

    TestPlayer player;
};
} // namespace

TEST_F(InstantTasksTest, RefinesAWeaponToTheNextGrade)
{
    EXPECT_EQ(RefinedId(Spear), RefinedSpear);
    EXPECT_EQ(RefinedId(Flaming(Spear)), Flaming(RefinedSpear));
    EXPECT_EQ(RefinedId(GreatSpear), 0);

    const auto &great = Task(TaskType::Crafting, "great_weapon");
    EXPECT_EQ(Refinement::Of(great, ItemDatabase::GetItem(Spear)), std::nullopt) << "it takes refined ones";
    const auto refinement = Refinement::Of(great, ItemDatabase::GetItem(RefinedSpear));
    EXPECT_EQ(refinement->Items, (ItemExchange{{226, -1}, {RefinedSpear, -1}, {GreatSpear, 1}}));
}

TEST_F(InstantTasksTest, OffersAllVariantsExceptPlainPiecesOfAnEquippedOne)
{
    const auto &task = Task(TaskType::Smithing, "tide_ring");
    const auto candidates = [&] {
        std::vector<int> ids;
        for (const auto *piece : SymbolJewellery::GetUsableJewellery(task, player))
            ids.push_back(piece->ItemId);
        return ids;
    };
    player.Items = {{Ring, 2}, {EnchantedRing, 1}, {Flaming(EnchantedRing), 1}, {TideSymbol, 1}};
    EXPECT_EQ(candidates(), (std::vector{int(Ring), int(EnchantedRing), Flaming(EnchantedRing)}));
    player.Equipped = {Flaming(Ring)};
    EXPECT_EQ(candidates(), (std::vector{Flaming(Ring), int(EnchantedRing), Flaming(EnchantedRing)}));
    player.Items.clear();
    player.Equipped = {EnchantedRing};
    EXPECT_EQ(candidates(), std::vector{int(EnchantedRing)});
}

TEST_F(InstantTasksTest, SymbolJewelleryKeepsEnchantmentsAndEffects)
{
    const auto &task = Task(TaskType::Smithing, "tide_ring");
    const auto result = [&](int piece) {
        return SymbolJewellery::GetResult(task, ItemDatabase::GetItem(piece), player)->ItemId;
    };
    const auto &enchanted = ItemDatabase::GetItem(EnchantedRing);
    player.Enchantments.Add(EnchantedRing, {Skill::Mining});
    EXPECT_EQ(result(Ring), TideRing);
    EXPECT_EQ(result(Flaming(Ring)), Flaming(TideRing));
    EXPECT_EQ(result(EnchantedRing), EnchantedTideRing);
    EXPECT_EQ(result(Flaming(EnchantedRing)), Flaming(EnchantedTideRing));

    EXPECT_FALSE(SymbolJewellery::WouldBeOwnedTwice(task, enchanted, player));
    player.Equipped = {Flaming(EnchantedTideRing)};
    EXPECT_TRUE(SymbolJewellery::WouldBeOwnedTwice(task, enchanted, player));
    EXPECT_FALSE(SymbolJewellery::WouldBeOwnedTwice(task, ItemDatabase::GetItem(Ring), player));

    JobTask incomplete = task;
    incomplete.Costs.pop_back();
    EXPECT_EQ(SymbolJewellery::GetSymbol(incomplete), nullptr);
}

TEST_F(InstantTasksTest, SymbolJewelleryAcceptsAnEquippedRing)
{
    const auto &task = Task(TaskType::Smithing, "tide_ring");
    player.Items = {{TideSymbol, 1}};
    for (const int worn : {int(Ring), Flaming(Ring), int(EnchantedRing), Flaming(EnchantedRing)}) {
        player.Equipped = {worn};
        EXPECT_TRUE(task.CanAfford(1, player)) << worn;
    }
    player.Equipped = {TideRing};
    EXPECT_FALSE(task.CanAfford(1, player));
}
