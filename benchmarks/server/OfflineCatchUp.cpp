// Measures how long the server needs to simulate six hours of offline combat. The player waits for this
// during sign-in.

#include <cstdio>
#include <iostream>

#include "benchmarks/ProcessorTime.h"
#include "data/skilling/TaskDatabase.h"
#include "server/SampleData.h"
#include "server/combat/OfflineFight.h"

namespace
{
constexpr double Hours = 6;
constexpr int Rounds = 20;

/// Returns a player with full, enchanted equipment and much food, so that the simulation has to consider
/// everything.
Player Fighter()
{
    auto player = NewPlayer("Ann");
    for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health})
        player.SetLevel(skill, 60);
    for (const auto slot : MembersOf<EquipmentSlot>().All())
        for (const auto &[itemId, item] : ItemDatabase::ItemList)
            if (slot.value > 0 && int(item->EquipmentSlot) == slot.value && !item->IsCosmeticVariant()) {
                player.Equipment.PutOn(*item);
                player.Enchantments.AddEnchantment(itemId, Skill::Strength);
            }
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (item->HealthAppliedOnConsume > 0)
            player.AddItem(itemId, 100'000);
    player.Upgrades = {{UpgradeType::upgrade_picky_eater, 0}, {UpgradeType::upgrade_combat_dodge, 0}};
    player.Settings.Set(PlayerToggleableSetting::PickyEater, true);
    player.AutoEatPercentage = 99;
    return player;
}
} // namespace

int main()
{
    std::clog.rdbuf(nullptr); // disables the log, because loading the game data writes messages
    SampleData::Load();
    Random random(1);
    const auto &monster = TaskDatabase::GetTask(TaskType::Combat, 6);
    int kills = 0;
    double time = 0;
    for (int round = 0; round < Rounds; ++round) {
        auto player = Fighter();
        player.Fight = PlayerFight{monster.TaskId, monster.AttackStyleWeakness};
        auto snapshot = Snapshot(player);
        time += ProcessorTime(
            [&] { CatchUpOfflineFight(player, Hours * 3600, random, snapshot, [](auto &, auto &) {}); });
        kills += snapshot.CombatOfflineProgress->MonsterKillsByTaskId.At(monster.TaskId);
    }
    std::printf("%g hours of fighting, %d kills: %.1f ms (wanted: 100 at most)\n", Hours, kills / Rounds,
                time / Rounds);
}
