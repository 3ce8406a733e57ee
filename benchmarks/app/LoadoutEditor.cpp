// Measures how long it takes to open the loadout editor with 500 items to choose from, without drawing. The
// limit is 50 ms.

#include <benchmark/benchmark.h>

#include <QGuiApplication>

#include "app/Game.h"
#include "benchmarks/app/Surroundings.h"
#include "data/settings/SettingsDatabase.h"
#include "screens/loadouts/LoadoutsPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "tests/StepUntil.h"
#include "ui/popups/OpenPopup.h"

namespace
{
// Builds a player whose inventory holds 500 wearable items, enters the game with that player's
// prepared login data, and then times the opening of LoadoutsPopup in a benchmark loop. The
// databases must be loaded before the player is built, and the game scene must be running before
// the benchmarks start. Closing and resetting the editor are not timed.
constexpr size_t WearableItems = 500;

// Each item goes into the slot whose number is the current count of occupied slots. The inner
// check stops at 500 even in the middle of a pass over the item list.
LoginDataMessage LoginDataWithWearables()
{
    auto settings = SettingsDatabase::SharedSettings();
    settings.MaxAvailableInventorySlots = 2 * int(WearableItems);
    SettingsDatabase::Initialize(settings, SettingsDatabase::ClientSettings());
    auto player = NewPlayer("Ann");
    player.TutorialStage = FTUEStage::Completed;
    player.Upgrades.Set(UpgradeType::upgrade_bank_space, int(WearableItems));
    // Adds the same items repeatedly, because the sample data has fewer than 500.
    while (player.Inventory.OccupiedSlotCount() < int(WearableItems))
        for (const auto &[itemId, item] : ItemDatabase::ItemList)
            if (item->EquipmentSlot != EquipmentSlot::None &&
                player.Inventory.OccupiedSlotCount() < int(WearableItems))
                player.Inventory.Put(player.Inventory.OccupiedSlotCount(), ItemStack{itemId, 1});
    return Snapshot(player);
}

bool BeginPlay()
{
    if (!StepUntil([] { return GameManager::DatabasesFullyInitialized && !Scenes::IsChanging(); }))
        return false;
    // Waits for the databases first, because filling the inventory reads ItemDatabase.
    NetworkClient::SessionLoginData = LoginDataWithWearables();
    Scenes::Load("Game");
    return StepUntil([] { return PlayerData::LoginDataInitialized && !Scenes::IsChanging(); });
}

void Open(benchmark::State &state)
{
    auto &editor = *PopupManager::Instance().GetPopup<LoadoutsPopup>();
    size_t items = WearableItems;
    for (auto _ : state) {
        Popups::Open<LoadoutsPopup>();
        state.PauseTiming();
        items = editor.items.Size();
        editor.Close();
        // With argument 1, the state is reset after each closing, so the next round opens the
        // editor afresh. With 0, the state is kept between rounds.
        if (state.range(0))
            editor.ResetState();
        state.ResumeTiming();
    }
    if (items != WearableItems)
        state.SkipWithError("Items are missing");
}
BENCHMARK(Open)->ArgName("first time")->Arg(true)->Arg(false)->Iterations(20)->Unit(benchmark::kMillisecond);
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    benchmark::Initialize(&argc, argv);
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    Game game;
    if (!BeginPlay())
        return EXIT_FAILURE;
    benchmark::RunSpecifiedBenchmarks();
}
