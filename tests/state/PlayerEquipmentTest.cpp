#include "data/skilling/JobTask.h"
#include "engine/Clock.h"
#include "messages/ItemMessages.h"
#include "tests/state/PlayerTest.h"

namespace
{
class PlayerEquipmentTest : public PlayerTest
{
protected:
    PlayerEquipmentTest()
    {
        RecordEvents("off", PlayerEquipment::OnUnequipItem);
        RecordEvents("on", PlayerEquipment::OnEquipItem);
        RecordEvents("counts", PlayerEquipment::OnEquippedItemWithBonuses);
    }

    void Wear(const std::vector<int> &itemIds, int ammunition = 0)
    {
        sample.Equipment = {itemIds, ammunition};
    }
    std::vector<int> Worn() const { return game->player.GetEquippedItemIds(); }
};

using Stacks = std::vector<std::optional<ItemStack>>;
} // namespace

TEST_F(PlayerEquipmentTest, MovesItemsInTheServersOrder)
{
    struct Case {
        std::vector<int> worn;
        ItemStack held;
        int amount;
        std::string events;
        Stacks after;
        int ammunition = 10;
    };
    RecordEvents("leaves", PlayerInventory::OnItemRemoved);
    for (const auto &[worn, held, amount, events, after, ammunition] : {
             Case{{Spear},
                  {Pickaxe, 1},
                  1,
                  "leaves copper_pickaxe 1, off bronze_spear, on copper_pickaxe, counts copper_pickaxe",
                  {{{Spear, 1}}}},
             Case{
                 {}, {Helm, 3}, 3, "leaves bronze_helm 1, on bronze_helm, counts bronze_helm", {{{Helm, 2}}}},
             Case{{Shield, Spear},
                  {Bow, 1},
                  1,
                  "leaves hazel_bow 1, off bronze_shield, off bronze_spear, on hazel_bow, counts hazel_bow",
                  {{{Shield, 1}}, {{Spear, 1}}}},
             Case{{Bow},
                  {Shield, 1},
                  1,
                  "leaves bronze_shield 1, off hazel_bow, on bronze_shield, counts bronze_shield",
                  {{{Bow, 1}}}},
             Case{{BarbedArrow},
                  {Arrow, 5},
                  5,
                  "off barbed_arrow, counts bronze_arrow, leaves bronze_arrow 5, on bronze_arrow",
                  {{}, {{BarbedArrow, 10}}},
                  5},
             Case{{Arrow}, {Arrow, 5}, 2, "leaves bronze_arrow 2, on bronze_arrow", {{{Arrow, 3}}}, 12},
             Case{{Arrow}, {Arrow, 5}, 6, "", {{{Arrow, 5}}}},
             Case{{}, {Helm, 1}, 0, "", {{{Helm, 1}}}},
             Case{{}, {Ore, 1}, 1, "", {{{Ore, 1}}}},
         }) {
        SCOPED_TRACE(GetItem(held.ItemId).Name);
        sample = SamplePlayer({held});
        Wear(worn, 10);
        auto &player = SignIn();
        player.Equipment.EquipItem(GetItem(held.ItemId), amount);
        EXPECT_EQ(TakeEvents(), events);
        EXPECT_EQ(player.Inventory.Slots().Stacks(), after);
        EXPECT_EQ(player.Equipment.GetAmmunitionAmount(), ammunition);
    }
}

TEST_F(PlayerEquipmentTest, RejectsItemsThatDoNotFitWithAReason)
{
    struct Case {
        std::vector<int> worn;
        int item, freeSlots;
        std::string message;
    };
    const auto full = GetLocalizedValue("inventory_is_full2");
    const auto notEnoughSpace = GetLocalizedValue("not_enough_inventory_space");
    for (const auto &[worn, item, freeSlots, message] : {
             Case{{}, RefinedSpear, 5, "You need Rigour level 10 to equip this."},
             Case{{Spear}, Pickaxe, 0, full},
             Case{{Bow}, Shield, 0, full},
             Case{{Shield}, Bow, 0, notEnoughSpace},
             Case{{Shield, Spear}, Bow, 1, notEnoughSpace},
         }) {
        SCOPED_TRACE(GetItem(item).Name);
        sample = SamplePlayer({{item, 1}});
        Wear(worn);
        FillSample(freeSlots);
        auto &player = SignIn();
        EXPECT_TRUE(player.Equipment.CanEquipItem(GetItem(item), false));
        player.Equipment.EquipItem(GetItem(item), 1);
        EXPECT_EQ(game->Message(), message);
        EXPECT_EQ(Worn(), worn);
        EXPECT_EQ(player.Inventory.Slots(), sample.Inventory);
    }
}

TEST_F(PlayerEquipmentTest, KeepsAmmunitionEquippedIfItsStackIsFull)
{
    sample = SamplePlayer({{Arrow, 1'999'999'999}, {BarbedArrow, 5}});
    Wear({Arrow}, 2);
    auto &equipment = SignIn().Equipment;
    equipment.UnequipItem(GetItem(Arrow));
    equipment.EquipItem(GetItem(BarbedArrow), 5);
    EXPECT_EQ(equipment.Worn(), sample.Equipment);
    Clock::Step(0.5);
    EXPECT_EQ(Toasts(), std::vector{GetLocalizedValue("inventory_is_full2")});
}

TEST_F(PlayerEquipmentTest, UnequipsEverythingOrNothing)
{
    Wear({Shield, Spear, Helm});
    FillSample(2);
    auto &player = SignIn();
    EXPECT_FALSE(player.Equipment.UnequipEverythingBool());
    EXPECT_EQ(TakeEvents(), "");
    player.Inventory.RemoveItem(GetItem(Ore), 1);
    EXPECT_TRUE(player.Equipment.UnequipEverythingBool());
    EXPECT_EQ(TakeEvents(), "off bronze_shield, off bronze_spear, off bronze_helm");
}

TEST_F(PlayerEquipmentTest, EquipsALoadoutSlotBySlot)
{
    sample = SamplePlayer({{Bow, 1}, {Arrow, 30}, {Helm, 1}});
    Wear({Boots, Shield, Spear});
    auto &equipment = SignIn().Equipment;
    EXPECT_THROW(equipment.EquipArrayOfItemsAndUnequipRest({Bow, 9999}), std::out_of_range);
    EXPECT_EQ(TakeEvents(), "");

    equipment.EquipArrayOfItemsAndUnequipRest({Arrow, Bow});
    EXPECT_EQ(TakeEvents(),
              "off quarry_boots, off bronze_shield, off bronze_spear, on hazel_bow, counts hazel_bow, "
              "counts bronze_arrow, on bronze_arrow");
    EXPECT_EQ(equipment.GetAmmunitionAmount(), 30);
    EXPECT_TRUE(equipment.EquippedItemsMatchListOfItems(ItemDatabase::GetItems({Arrow, Bow})));
    EXPECT_FALSE(equipment.EquippedItemsMatchListOfItems(ItemDatabase::GetItems({Bow})));

    equipment.EquipArrayOfItems({Spear, Helm});
    EXPECT_EQ(Worn(), (std::vector<int>{Bow, Arrow, Helm}));
}

TEST_F(PlayerEquipmentTest, ReplacesAndDeletesWithoutUsingTheInventory)
{
    Wear({Ring, Spear});
    auto &player = SignIn();
    player.Equipment.ReplaceEquippedItem(GetItem(Ring), GetItem(Helm));
    player.Equipment.ReplaceEquippedItem(GetItem(Ring), GetItem(Flaming(EnchantedRing)));
    player.Equipment.DeleteItemAtSlot(EquipmentSlot::RightHand);
    EXPECT_EQ(TakeEvents(),
              "off silver_ring, on silver_ring_enchanted_flaming, counts silver_ring_enchanted_flaming, "
              "off bronze_spear");
    EXPECT_TRUE(player.Equipment.ItemOrItemVariantIsEquipped(Ring));
    EXPECT_FALSE(player.Equipment.ItemIsEquipped(EnchantedRing, false));
    EXPECT_TRUE(player.Equipment.EquippedItemsContainString("SILVER"));
    player.Equipment.Reset();
    EXPECT_EQ(TakeEvents(), "");
    EXPECT_TRUE(Worn().empty());
    EXPECT_EQ(player.Inventory.GetTakenSlotCountCached(), 0);
}

TEST_F(PlayerEquipmentTest, UsesAmmunition)
{
    Wear({BarbedArrow}, 2);
    RecordEvents("left", PlayerEquipment::OnAmmunitionAmountChanged);
    auto &player = SignIn();
    EXPECT_FALSE(player.Equipment.TryUseDefensiveAmmunition({.Name = "griffin"}));
    EXPECT_TRUE(player.Equipment.TryUseDefensiveAmmunition({.Name = "cave_lurker"}));
    player.Equipment.DeductAmmunition(1);
    EXPECT_EQ(TakeEvents(), "left 1, left 0, off barbed_arrow");
    EXPECT_FALSE(player.Inventory.ContainsItem(BarbedArrow));
    Clock::Step(1);
    const std::vector spent{GetLocalizedValue("ammunition_is_spent", GetLocalizedValue("barbed_arrow"))};
    EXPECT_EQ(Toasts(), spent);

    FillSample();
    SignIn().Equipment.DeductAmmunition(5);
    EXPECT_EQ(game->player.Equipment.Worn(), (WornItems{{BarbedArrow}, 0}));
}

TEST_F(PlayerEquipmentTest, ReportsItemsUnequippedFromTheOtherHand)
{
    struct Case {
        int worn, next;
        const char *displaced;
    };
    for (const auto &[worn, next, displaced] : {Case{Bow, Shield, "hazel_bow"},
                                                {Shield, Bow, "bronze_shield"},
                                                {Spear, Shield, ""},
                                                {Spear, Bow, ""}}) {
        sample = SamplePlayer({{next, 1}});
        Wear({worn});
        toasts.activeMessages.Clear();
        SignIn();
        game->Receive(EquipItemMessage{.ItemId = next, .Amount = 1});
        Clock::Step(1);
        EXPECT_EQ(Toasts(), *displaced ? std::vector{GetLocalizedValue("both_hands_needed",
                                                                       GetLocalizedValue(displaced))}
                                       : std::vector<std::string>())
            << GetItem(next).Name;
    }
}

TEST_F(PlayerEquipmentTest, AddsTheBonusesOfEquippedItems)
{
    sample = SamplePlayer({{Greatsword, 1}, {Pickaxe, 1}});
    Wear({Boots, Spear});
    auto &player = SignIn();
    const auto &bonuses = player.EquipmentBonuses;
    EXPECT_EQ(bonuses.TotalStrengthBonus(), 6);
    EXPECT_EQ(player.Equipment.GetAttackInterval(), 2400);
    player.Equipment.EquipItem(GetItem(Greatsword), 1);
    EXPECT_EQ(bonuses.TotalStrengthBonus(), 10);

    player.Equipment.EquipItem(GetItem(Pickaxe), 1);
    EXPECT_EQ(player.Equipment.GetAttackInterval(), 3000);
    EXPECT_EQ(bonuses.GetSkillBoosts(), (OrderedMap<Skill, float>{{Skill::Mining, 5.5}}));
    EXPECT_EQ(bonuses.GetSkillBoostsWithArtificalBonuses(), (OrderedMap<Skill, float>{{Skill::Mining, 5}}));
}

TEST_F(PlayerEquipmentTest, BoostsCombatByTheSkillOfTheWeapon)
{
    constexpr int archeryCape = 54;
    Wear({Bow, archeryCape});
    auto &player = SignIn();
    EXPECT_EQ(player.EquipmentBonuses.GetAccuracyBoostForCurrentAttackStyle(), 3);
    EXPECT_EQ(player.EquipmentBonuses.GetDamageBoostForCurrentAttackStyle(), 3);
    EXPECT_EQ(player.EquipmentBonuses.GetDefenceReductionBoost(), 0);
    player.Equipment.UnequipItem(GetItem(Bow));
    EXPECT_EQ(player.EquipmentBonuses.GetDamageBoostForCurrentAttackStyle(), 0);
}

TEST_F(PlayerEquipmentTest, SkipsUnknownItemsOfOtherPlayers)
{
    EXPECT_EQ(PlayerEquipment::DeserializeEquipmentIntoCollection(""), std::nullopt);
    EXPECT_EQ(PlayerEquipment::DeserializeEquipmentIntoCollection("[13,9999,11]"),
              (std::map<EquipmentSlot, const Item *>{{EquipmentSlot::RightHand, &GetItem(Pickaxe)}}));
}
