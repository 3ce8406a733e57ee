// Measures a frame in which the inventory changes a thousand times, for example because many chests are
// opened. There are 500 slots, all pages have been created, and the inventory is visible. The limit is 16 ms
// without drawing. The time with drawing is measured as well, but it is longer than in the real game, because
// the benchmark draws without a graphics card.

#include <benchmark/benchmark.h>

#include <QGuiApplication>
#include <QQmlEngine>
#include <QQuickView>

#include "app/Game.h"
#include "base/Random.h"
#include "benchmarks/Trial.h"
#include "benchmarks/app/Surroundings.h"
#include "data/settings/SettingsDatabase.h"
#include "screens/inventory/InventorySidePanel.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "tests/StepUntil.h"
#include "tests/SteppedAnimations.h"
#include "ui/navigation/GameFrame.h"

namespace
{
constexpr int Slots = 500;
QQuickView *window = nullptr;

/// Returns a player who has all inventory slots and 100 of each item.
Player PlayerWithAllItems()
{
    auto settings = SettingsDatabase::SharedSettings();
    settings.MaxAvailableInventorySlots = Slots - settings.IAPMaxPurchasableInventorySpace;
    SettingsDatabase::Initialize(settings, SettingsDatabase::ClientSettings());

    auto player = NewPlayer("Hoarder");
    player.TutorialStage = FTUEStage::Completed;
    player.Upgrades.Set(UpgradeType::upgrade_bank_space, settings.MaxAvailableInventorySlots -
                                                             settings.StarterInventorySlotsUnlockedAmount -
                                                             1);
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        player.AddItem(itemId, 100);
    return player;
}

/// Makes random changes: stacks grow, shrink, swap slots, disappear and are added again.
void ChangeInventory(int changes)
{
    static Random random(1);
    auto &inventory = PlayerData::Instance().Inventory;
    const auto items = inventory.GetInventoryItems();
    for (const int end = inventory.UpdateCount() + changes; inventory.UpdateCount() < end;) {
        const auto &item = *items[size_t(random.Next(int(items.size())))];
        inventory.AddItem(item, 1 + random.Next(20), true);
        inventory.RemoveItem(item, random.Next(10) == 0 ? inventory.GetItemAmount(item) : 1);
        inventory.AddItem(item, 1, true);
        inventory.AddGold(5, true);
        inventory.HandleItemSlotSwap(random.Next(Slots), random.Next(Slots));
    }
}

/// The search in the inventory panel beside the open page: none, by name, or by type of item.
enum class Search { None, Name, ItemType };

void SetSearch(Search type)
{
    auto &frame = *static_cast<GameFrame *>(NavigationManager::Instance().ParentViewModel());
    auto &search = dynamic_cast<InventorySidePanel &>(frame.sidePanel[0]).grid.search;
    search.OnSearchResetButtonPressed();
    if (type == Search::ItemType)
        search.typeFilter.OnSortingButtonPressed(SortingType::Armor); // the type with the most items
    if (type != Search::Name)
        return;
    search.query.SetText("e");
    search.OnSearchButtonPressed();
}

void Frame(benchmark::State &state, Content page, Search search)
{
    NavigationManager::Instance().SelectTab(page);
    SetSearch(search);
    for (auto _ : state) {
        ChangeInventory(int(state.range(0)));
        Clock::Step(1 / 60.0);
        if (state.range(1))
            window->grabWindow();
        state.PauseTiming();
        window->grabWindow();
        AdvanceTime(0.05);
        state.ResumeTiming();
    }
}

void Cases(benchmark::internal::Benchmark *frames)
{
    frames->ArgNames({"changes", "drawn"})->Args({1000, false})->Args({1000, true})->Args({0, true});
    frames->Iterations(IsTrial() ? 1 : 50)->Unit(benchmark::kMillisecond);
}
BENCHMARK_CAPTURE(Frame, InventoryPage, Content::Inventory, Search::None)->Apply(Cases);
BENCHMARK_CAPTURE(Frame, BesideMining, Content::Mining, Search::None)->Apply(Cases);
BENCHMARK_CAPTURE(Frame, BesideTheShop, Content::LocalMarket, Search::None)->Apply(Cases);
BENCHMARK_CAPTURE(Frame, WithSearch, Content::Mining, Search::Name)->Apply(Cases);
BENCHMARK_CAPTURE(Frame, WithFilter, Content::Mining, Search::ItemType)->Apply(Cases);

bool BeginPlay()
{
    if (!StepUntil([] { return GameManager::DatabasesFullyInitialized && !Scenes::IsChanging(); }))
        return false;
    NetworkClient::SessionLoginData = Snapshot(PlayerWithAllItems());
    FillShop(300);
    Scenes::Load("Game");
    if (!StepUntil([] { return PlayerData::LoginDataInitialized && !Scenes::IsChanging(); }))
        return false;
    PopupManager::Instance().CloseAllActivePopups();
    auto &navigation = NavigationManager::Instance();
    for (const auto &page : navigation.contentPages) {
        navigation.SelectTab(page.ContentType());
        AdvanceTime(0.5);
    }
    return PlayerInventory::GetUnlockedInventorySpace() == Slots;
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    benchmark::Initialize(&argc, argv);
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();

    Game game;
    const SteppedAnimations animations;
    QQuickView view;
    window = &view;
    view.engine()->addImportPath("qrc:/");
    view.setInitialProperties({{"viewModel", QVariant::fromValue(&game)}});
    view.setResizeMode(QQuickView::SizeRootObjectToView);
    view.resize(1280, 720);
    view.setSource(game.View());
    view.show();
    if (view.status() != QQuickView::Ready || !BeginPlay())
        return EXIT_FAILURE;
    benchmark::RunSpecifiedBenchmarks();
}
