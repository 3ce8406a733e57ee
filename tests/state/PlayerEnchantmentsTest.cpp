#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"

using PlayerEnchantmentsTest = PlayerTest;

TEST_F(PlayerEnchantmentsTest, SkipsUnknownItems)
{
    const LogLines log;
    auto snapshot = Snapshot(sample);
    snapshot.SerializedItemEnchantments = R"({"9999":[12],"17":[12,12]})";
    auto &enchantments = SignIn(snapshot).Enchantments;
    enchantments.DeserializeItemEnchantments("");
    EXPECT_EQ(enchantments.GetEnchantments(),
              (OrderedMap<int, std::vector<Skill>>{{EnchantedRing, {Skill::Mining, Skill::Mining}}}));
    EXPECT_EQ(log.Count("unknown item 9999"), 1);
}

TEST_F(PlayerEnchantmentsTest, ChangeTheRunningCycleAndTheBonusesImmediately)
{
    sample.Equipment.PutOn(GetItem(Flaming(EnchantedRing)));
    sample.Enchantments.AddEnchantment(EnchantedRing, Skill::Fishing);
    auto &enchantments = SignIn().Enchantments;
    game->tasks.StartTask(TaskType::Mining, 0);
    const auto &milliseconds = game->tasks.ActiveTask->CurrentTaskTimeWithModifiers;
    RecordEvents("bonuses", PlayerEquipmentBonuses::OnBonusesUpdated);

    enchantments.AddEnchantment(EnchantedRing, Skill::Mining);
    EXPECT_EQ(milliseconds, 3900);
    enchantments.CopyEnchantmentsFromOneItemToAnother(EnchantedRing, EnchantedAmulet, true);
    EXPECT_EQ(milliseconds, 4000);
    enchantments.ClearEnchantments(EnchantedAmulet);
    EXPECT_FALSE(enchantments.ItemIsEnchanted(EnchantedAmulet));
    EXPECT_EQ(TakeEvents(), "bonuses, bonuses, bonuses");
}
