// Measures the skill pages: creating their tiles at sign-in, and showing a running task. The whole game is
// rendered in software, without a graphics card. It runs in one process with a local server, so the measured
// processor times include the server's work.

#include <deque>

#include "benchmarks/app/LiveGame.h"
#include "messages/TaskMessages.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/skilling/SkillingContentPage.h"
#include "screens/skilling/SkillingTaskStatsPopup.h"
#include "state/pets/PetManager.h"
#include "state/skilling/TaskManager.h"
#include "ui/navigation/NavigationManager.h"

namespace
{
constexpr int TilesPerPage = 25;

/// Measures creating the tiles of all skill pages. Each page is filled with copies of its own tasks.
void MeasureTileCreation()
{
    static std::deque<JobTask> copies;
    OrderedMap<TaskType, TaskDatabase::TasksById> table;
    for (const ContentPage &page : NavigationManager::Instance().contentPages) {
        const auto *skillPage = qobject_cast<const SkillingContentPage *>(&page);
        if (!skillPage || skillPage->StoredUITasks.IsEmpty())
            continue; // the page has no tasks to copy
        auto &tasks = table.Add(skillPage->TaskType, {});
        for (int id = 0; id < TilesPerPage; ++id) {
            const auto &tiles = skillPage->StoredUITasks;
            auto &task = copies.emplace_back(tiles.begin()[id % int(tiles.Size())].second->Task);
            task.TaskId = id;
            tasks.Add(id, &task);
        }
    }
    const double creationTime = LiveGame::Milliseconds([&] { TaskManager::Instance().SetupTasks(table); });
    std::printf("creating %zu tiles              %6.1f ms (at most 100)\n", copies.size(), creationTime);
}

/// Opens each page and prints the average time for a page. The first call also creates the pages, the second
/// call only opens them again.
void MeasureOpening(const LiveGame &game, const char *label)
{
    auto &navigation = NavigationManager::Instance();
    const auto pages = navigation.contentPages.Size();
    const double openingTime = LiveGame::Milliseconds([&] {
        for (size_t page = pages; page-- > 0;) {
            const int before = game.FramesDrawn;
            navigation.SelectTab(navigation.contentPages[page].ContentType());
            LiveGame::WaitUntil([&] { return game.FramesDrawn > before; });
        }
    });
    std::printf("%-31s %6.1f ms\n", label, openingTime / double(pages));
}

/// Opens the statistics of a plundering task. They estimate the received gold by rolling loot many times.
void MeasureStatistics()
{
    auto &tasks = TaskManager::Instance();
    tasks.RequestTask(TaskType::Plundering, 0, false);
    LiveGame::WaitUntil([&] { return tasks.IsActive(TaskType::Plundering, 0); });
    const double openingTime = LiveGame::Milliseconds([] { SkillingTaskStatsPopup::Open(); });
    std::printf("plundering statistics           %6.1f ms (at most 50)\n", openingTime);
    PopupManager::Instance().CloseAllActivePopups();
}

void MeasureIdleGame(const LiveGame &game)
{
    NavigationManager::Instance().SelectTab(Content::HomePage);
    LiveGame::Wait(2);
    game.MeasureProcessorUsage("the profile at rest (no frame)", 3, 5);
}

void MeasureMining(const LiveGame &game)
{
    NavigationManager::Instance().SelectTab(Content::Mining);
    auto &tasks = TaskManager::Instance();
    tasks.RequestTask(TaskType::Mining, 0, false);
    LiveGame::WaitUntil([&] { return tasks.ActiveTask.has_value(); });
    LiveGame::Wait(0.7); // until the level bar stops moving
    game.MeasureProcessorUsage("a running bar", tasks.GetCurrentTaskTime() - 1, 5);
    LiveGame::Wait(tasks.GetCurrentTaskTime()); // until the first received item has created its view
    game.MeasureProcessorUsage("a task, with received items", 4 * tasks.GetCurrentTaskTime(), 5);
    const int ore = tasks.ActiveTask.value().ItemReward->ItemId, minAmount = IsTrial() ? 1 : 5;
    LiveGame::WaitUntil([&] { return PlayerData::Instance().GetItemAmount(ore) >= minAmount; });
}

/// Measures a pet's task, which runs for hours and is usually not visible.
void MeasurePet(const LiveGame &game)
{
    auto &navigation = NavigationManager::Instance();
    navigation.SelectTab(Content::Inventory);
    auto &page = dynamic_cast<InventoryPage &>(*navigation.ActivePage());
    const auto &pets = PetManager::Instance();
    NetworkClient::SendData(StartPetTaskMessage{.Skill = Skill::Mining});
    LiveGame::WaitUntil([&] { return pets.ActiveTask != nullptr; });
    LiveGame::Wait(2);
    game.MeasureProcessorUsage("a pet behind its tab (no frame)", 8, 5);
    page.equipmentTabs.OpenTabByType(EquipmentTab::Pets);
    game.MeasureProcessorUsage("a pet's running bar", 2 * pets.GetActiveTaskTimeMs() / 1000, 5);
    NetworkClient::SendData(StartPetTaskMessage{.Skill = Skill::Mining}); // a second request stops the task
    LiveGame::WaitUntil([&] { return pets.ActiveTask == nullptr; });
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();

    LiveGame game(*server);
    game.BeginPlay([](Player &player) { player.AddItem(749, 1); }); // a pet for mining
    MeasureTileCreation();
    MeasureOpening(game, "opening a page");
    MeasureOpening(game, "opening it again");
    MeasurePet(game);
    MeasureStatistics();
    MeasureIdleGame(game);
    MeasureMining(game);
}
