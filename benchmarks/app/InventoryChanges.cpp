// A frame in which the inventory changes a thousand times, as when many chests are opened: 500 slots, every
// page made, the inventory in sight. It may take 16 ms. Drawing is measured apart, since here the processor
// does the graphics card's work; a drawn frame without changes is its yardstick.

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

/// Owns all slots, and some of every item that there is.
Player Hoarder()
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

/// Stacks grow, shrink, change places, go and come back.
void Change(int changes)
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

/// What the player looks for beside the page: nothing, a name, or a kind of items.
enum class Search { None, Name, Kind };

void LookFor(Search what)
{
    auto &frame = *static_cast<GameFrame *>(NavigationManager::Instance().ParentScreen());
    auto &search = dynamic_cast<InventorySidePanel &>(frame.sidePanel[0]).grid.search;
    search.OnSearchResetButtonPressed();
    if (what == Search::Kind)
        search.kinds.OnSortingButtonPressed(SortingType::Armor); // the kind with the most items
    if (what != Search::Name)
        return;
    search.query.SetText("e");
    search.OnSearchButtonPressed();
}

void Frame(benchmark::State &state, Content page, Search search)
{
    NavigationManager::Instance().SelectTab(page);
    LookFor(search);
    for (auto _ : state) {
        Change(int(state.range(0)));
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
BENCHMARK_CAPTURE(Frame, WithFilter, Content::Mining, Search::Kind)->Apply(Cases);

bool BeginPlay()
{
    if (!StepUntil([] { return GameManager::DatabasesFullyInitialized && !Scenes::IsChanging(); }))
        return false;
    NetworkClient::SessionLoginData = Snapshot(Hoarder());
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
    const auto files = UseTemporaryFiles();
    benchmark::Initialize(&argc, argv);
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();

    Game game;
    const SteppedAnimations animations;
    QQuickView view;
    window = &view;
    view.engine()->addImportPath("qrc:/");
    view.setInitialProperties({{"screen", QVariant::fromValue(&game)}});
    view.setResizeMode(QQuickView::SizeRootObjectToView);
    view.resize(1280, 720);
    view.setSource(game.View());
    view.show();
    if (view.status() != QQuickView::Ready || !BeginPlay())
        return EXIT_FAILURE;
    benchmark::RunSpecifiedBenchmarks();
}
