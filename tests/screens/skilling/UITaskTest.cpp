#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "messages/TaskMessages.h"
#include "screens/skilling/UITaskBrewing.h"
#include "screens/skilling/UITaskWeaponUpgrade.h"
#include "screens/skilling/WeaponUpgradePopup.h"
#include "tests/screens/skilling/TaskPagesFixture.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/popups/ConfirmationPopup.h"

using UITaskTest = TaskPagesFixture;
using Lines = std::vector<std::string>;

namespace
{
enum SampleItem {
    CopperOre = 1,
    TinOre = 2,
    BronzeSpear = 13,
    SilverRing = 16,
    Gold = 19,
    DelverStew = 20,
    TideSymbol = 45,
    PaleGemstone = 225
};

Lines CostLines(UITaskWithCosts &tile)
{
    Lines lines;
    for (const CostRow &row : tile.costs)
        lines.push_back(row.label.Text());
    return lines;
}
} // namespace

TEST_F(UITaskTest, ShowsRewardsAndDuration)
{
    auto &page = Open(TaskType::Mining);
    UseTasks(TaskType::Mining, {{.Name = "copper_ore",
                                 .LevelRequirement = 3,
                                 .BaseTime = 4250,
                                 .ExpReward = 41.2f,
                                 .ItemReward = CopperOre},
                                {.Name = "fence_run", .ExpReward = 20, .ItemReward = -1},
                                {.Name = "tin_ore", .ItemReward = TinOre, .CustomIconId = Gold}});
    Give(CopperOre, 1250);

    const auto &copper = TileOf(page, "copper_ore");
    EXPECT_EQ(copper.button.Text(), "Copper ore");
    EXPECT_EQ(copper.levelRequirement.Text(), "Level: 3");
    EXPECT_EQ(copper.info.Text(), "41.2 XP / 4.2 s");
    EXPECT_EQ(copper.owned.Text(), "1.2K owned");
    EXPECT_EQ(copper.icon.Icon(), "ItemIcons/copper_ore");

    const auto &run = TileOf(page, "fence_run");
    EXPECT_EQ(run.info.Text(), "20 XP, at once");
    EXPECT_EQ(run.owned.Text(), "");
    EXPECT_EQ(run.icon.Icon(), "Tasks/fence_run");
    EXPECT_EQ(TileOf(page, "tin_ore").icon.Icon(), "ItemIcons/gold");
}

TEST_F(UITaskTest, UnlocksWhileVisible)
{
    auto &iron = TileOf(Open(TaskType::Smelting), "iron_bar");
    EXPECT_TRUE(iron.lock.IsVisible());
    EXPECT_EQ(iron.lock.Text(), "Unlocks at level 14");
    EXPECT_FALSE(iron.button.IsInteractable());
    iron.SendStartTaskRequest();
    EXPECT_EQ(game.popups.GetMostRecentlyOpenedPopup(), nullptr) << "the padlock says it all";

    game.player.Skills.AddExperience(Skill::Smithing, 1751, false);
    Clock::Step(0);
    EXPECT_FALSE(iron.lock.IsVisible());
    EXPECT_TRUE(iron.button.IsInteractable());
}

TEST_F(UITaskTest, ShowsTheDurationWithBoosts)
{
    constexpr int enchantedBracelet = 44; // Boosts the enchanted skill by 6 %.
    auto &player = game.player;
    player.Inventory.AddItem(ItemDatabase::GetItem(enchantedBracelet), 1, false);
    player.Equipment.EquipItem(ItemDatabase::GetItem(enchantedBracelet), 1);
    const auto &copper = TileOf(Open(TaskType::Mining), "copper_ore");

    player.Enchantments.AddEnchantment(enchantedBracelet, Skill::Mining);
    Clock::Step(0);
    EXPECT_EQ(copper.info.Text(), "11 XP / 3.8 s");
    player.Potions.ApplyPotionEffect(PotionType::AncientKnowledge, GameTime::Now() + std::chrono::hours(1));
    Clock::Step(0);
    EXPECT_EQ(copper.info.Text(), "11 XP / 3.7 s");
}

TEST_F(UITaskTest, MovesTheBarOnlyWhileRunningAndVisible)
{
    auto &page = Open(TaskType::Mining);
    const auto &copper = TileOf(page, "copper_ore"), &tin = TileOf(page, "tin_ore");
    auto &fishing = navigation.AddPage<SkillingContentPage>(TaskType::Fishing);
    game.tasks.StartTask(TaskType::Mining, copper.Task.TaskId);
    Clock::Step(1);
    EXPECT_NEAR(copper.progress.Value(), 0.25, 0.02);
    EXPECT_FALSE(tin.progress.IsVisible());

    navigation.SelectTab(fishing.ContentType());
    Clock::Step(2);
    EXPECT_EQ(copper.progress.Value(), 0);
    navigation.SelectTab(Content::Mining);
    EXPECT_NEAR(copper.progress.Value(), 0.75, 0.001);

    game.tasks.StartTask(TaskType::Mining, tin.Task.TaskId);
    Clock::Step(1);
    EXPECT_FALSE(copper.progress.IsVisible());
    EXPECT_EQ(copper.progress.Value(), 0);
    EXPECT_TRUE(tin.progress.IsVisible());
    game.tasks.TryCancelActiveTask();
    EXPECT_FALSE(tin.progress.IsVisible());
}

TEST_F(UITaskTest, ShowsCostsWithOwnedAmounts)
{
    auto &page = Open(TaskType::Smelting);
    UseTasks(TaskType::Smelting,
             {{.Name = "alloy", .ItemAmount = 1, .Costs = {{Gold, 0}, {CopperOre, 40}, {TinOre, 2}}}});
    auto &tile = TileOf<UITaskWithCosts>(page, "alloy");
    Give(CopperOre, 1250);
    Give(TinOre, 1);
    EXPECT_EQ(CostLines(tile), (Lines{"Copper ore: 40 (1,250)", "Tin ore: 2 (1)"}));
    EXPECT_EQ(tile.costs[0].label.Color(), GraphicalAssets::PositiveColourBright);
    EXPECT_EQ(tile.costs[1].label.Color(), GraphicalAssets::NegativeColourBright);
    EXPECT_EQ(tile.affordability.Color(), GraphicalAssets::NegativeColour);
    EXPECT_EQ(tile.amount.Text(), "");

    Give(TinOre, 1);
    EXPECT_EQ(tile.costs[1].label.Color(), GraphicalAssets::PositiveColourBright);
    EXPECT_EQ(tile.affordability.Color(), GraphicalAssets::PositiveColour);

    UseLongTexts();
    Clock::Step(0);
    EXPECT_EQ(CostLines(tile)[1], LocalizationManager::GetLocalizedValue("tin_ore") + ": 2 (2)");
}

TEST_F(UITaskTest, IncludesUpgradesAndEquippedItems)
{
    auto &page = Open(TaskType::Crafting);
    const auto &arrows = TileOf<UITaskWithCosts>(page, "bronze_arrow");
    EXPECT_EQ(arrows.amount.Text(), "x15");
    game.upgrades.HandleNewUnlock(UpgradeType::upgrade_arrow_crafter, 1);
    game.upgrades.HandleNewUnlock(UpgradeType::upgrade_delicate_manufacturing, 1);
    Clock::Step(0);
    EXPECT_EQ(arrows.amount.Text(), "x16");
    EXPECT_EQ(CostLines(TileOf<UITaskWithCosts>(page, "flax_gloves")), Lines{"Marsh flax: 4 (0)"});

    auto &ring = TileOf<UITaskWithCosts>(Open(TaskType::Smithing), "tide_ring");
    game.player.Skills.SetLevel(Skill::Smithing, 30);
    Give(SilverRing, 1);
    game.player.Equipment.EquipItem(ItemDatabase::GetItem(SilverRing), 1);
    Clock::Step(0);
    ASSERT_EQ(game.player.GetItemAmount(SilverRing), 0);
    EXPECT_EQ(CostLines(ring)[0], "Silver ring: 1 (1)") << "a symbol goes onto worn jewellery, too";
}

TEST_F(UITaskTest, DescribesAPotion)
{
    const auto &tile = TileOf<UITaskBrewing>(Open(TaskType::Brewing), "draught_of_haste");
    EXPECT_NE(tile.description.Text(), "");
    EXPECT_EQ(tile.description.Text(), tile.ItemReward->GetLocalizedDescription());
}

TEST_F(UITaskTest, ListsMissingMaterials)
{
    auto &page = Open(TaskType::Smelting);
    UseTasks(TaskType::Smelting, {{.Name = "alloy",
                                   .Skill = Skill::Smithing,
                                   .Costs = {{TinOre, 5}, {CopperOre, 1}, {Gold, 2'000'000}}}});
    game.player.Inventory.ResetGold();
    Give(TinOre, 2);
    Give(CopperOre, 1);
    TileOf(page, "alloy").button.click();

    auto &popup = *game.popups.GetPopup<MissingIngredientsPopup>();
    EXPECT_TRUE(popup.IsOpen());
    Lines rows;
    for (const ItemInfo &row : popup.items)
        rows.push_back(row.nameText.Text() + " " + row.amountText.Text());
    EXPECT_EQ(rows, (Lines{"Tin ore x3", "Gold x2000000"}));
}

TEST_F(UITaskTest, StartsOnlyWhenTheServerHasConfirmed)
{
    auto &mining = Open(TaskType::Mining);
    auto &copper = TileOf(mining, "copper_ore");
    copper.button.click();
    EXPECT_EQ(game.sent.TakeText(), R"({"MsgType":3,"TaskType":3})");
    EXPECT_FALSE(copper.Running());

    copper.SendStartTaskRequest(0);
    EXPECT_EQ(game.sent.TakeText(), R"({"MsgType":285,"TaskType":3})");
    copper.button.click();
    EXPECT_EQ(game.sent.TakeText(), R"({"MsgType":3,"TaskType":3})") << "an ordinary start again";

    Give(DelverStew, 1);
    auto &tin = TileOf(mining, "tin_ore");
    tin.button.click();
    EXPECT_TRUE(game.sent.IsEmpty());
    game.popups.GetPopup<ConfirmationPopup>()->decline.click();
    const auto request = game.sent.Take<StartTaskMessage>();
    EXPECT_EQ(request.TaskId, 1);
    EXPECT_FALSE(request.UseInventoryConsumables);
    tin.button.click();
    EXPECT_EQ(game.sent.Take<StartTaskMessage>().TaskId, 1) << "without asking a second time";
    game.Receive(TaskStartedMessage{.TaskType = request.TaskType, .TaskId = request.TaskId});
    EXPECT_TRUE(tin.Running());
}

TEST_F(UITaskTest, NeedsASlotForTheProductUnlessAlreadyRunning)
{
    auto &copper = TileOf(Open(TaskType::Mining), "copper_ore");
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (id != CopperOre && !game.player.Inventory.IsFull())
            Give(id, 1);
    game.tasks.StartTask(TaskType::Mining, copper.Task.TaskId);
    copper.button.click();
    EXPECT_EQ(game.Message(), "");

    game.tasks.TryCancelActiveTask();
    copper.button.click();
    EXPECT_EQ(game.Message(), LocalizationManager::GetLocalizedValue("inventory_full_task_start"));
}

TEST_F(UITaskTest, OpensTheRefinementPopupOnlyWithMaterials)
{
    game.player.Skills.SetLevel(Skill::Crafting, 25);
    auto &page = Open(TaskType::Crafting);
    EXPECT_EQ(CostLines(TileOf<UITaskWithCosts>(page, "great_weapon")).back(), "Any weapon: Refined");
    auto &tile = TileOf<UITaskWeaponUpgrade>(page, "refined_weapon");
    EXPECT_EQ(tile.info.Text(), "150 Experience");

    tile.button.click();
    auto &missing = *game.popups.GetPopup<MissingIngredientsPopup>();
    EXPECT_TRUE(missing.IsOpen());
    missing.Hide();
    Clock::Step(1);
    Give(PaleGemstone, 1);
    tile.button.click();
    EXPECT_EQ(
        game.Message(),
        "Your inventory has nothing of this grade: Standard. To refine what you wear, take it off first.");
    Give(BronzeSpear, 1);
    tile.button.click();
    EXPECT_TRUE(game.popups.GetPopup<WeaponUpgradePopup>()->IsOpen());
}
