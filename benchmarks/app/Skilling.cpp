// What the skill pages cost: making their tiles at the login, and showing a task that runs. The whole game
// is drawn in memory without a graphics card, and its practice server counts as well. All times are the
// processor's.

#include <QEventLoop>
#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QQuickWindow>
#include <QTimer>

#include <cstdio>
#include <deque>

#include "app/Game.h"
#include "benchmarks/app/Surroundings.h"
#include "engine/FrameDriver.h"
#include "screens/skilling/SkillingContentPage.h"
#include "screens/skilling/SkillingTaskStatsPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "state/player/TaskManager.h"
#include "ui/navigation/NavigationManager.h"

namespace
{
constexpr int TilesPerPage = 25;
int framesDrawn = 0;

template<class Work>
double Milliseconds(Work work)
{
    const auto before = std::clock();
    work();
    return 1000.0 * double(std::clock() - before) / CLOCKS_PER_SEC;
}

void Wait(double seconds)
{
    QEventLoop loop;
    QTimer::singleShot(int(seconds * 1000), Qt::PreciseTimer, &loop, &QEventLoop::quit);
    loop.exec();
}

void WaitUntil(const std::function<bool()> &happened)
{
    for (int tries = 0; !happened(); ++tries) {
        if (tries == 3000)
            throw std::runtime_error("The game did not get that far");
        Wait(0.01);
    }
}

void BeginPlay(PracticeServer &server)
{
    auto &player = server.Players.Add("Ann");
    player.GameMode = GameMode::Default;
    player.TutorialStage = FTUEStage::Completed;
    player.IsVerified = true;
    WaitUntil([] { return GameManager::DatabasesFullyInitialized && !Scenes::IsChanging(); });
    NetworkClient::SetupClient(BackendLoginResult{.SessionTicket = server.Players.IssueTicket(player)});
    WaitUntil([] { return PlayerData::LoginDataInitialized && !Scenes::IsChanging(); });
    PopupManager::Instance().CloseAllActivePopups();
    Wait(3); // the backdrop fades in
}

/// Fills every skill page with its own tasks, over and over.
void MeasureLogin()
{
    static std::deque<JobTask> records;
    OrderedMap<TaskType, TaskDatabase::TasksById> table;
    for (const ContentPage &page : NavigationManager::Instance().contentPages) {
        const auto *skillPage = qobject_cast<const SkillingContentPage *>(&page);
        if (!skillPage)
            continue;
        auto &tasks = table.Add(skillPage->TaskType, {});
        for (int id = 0; id < TilesPerPage; ++id) {
            const auto &tiles = skillPage->StoredUITasks;
            auto &task = records.emplace_back(tiles.begin()[id % int(tiles.Size())].second->Task);
            task.TaskId = id;
            tasks.Add(id, &task);
        }
    }
    const double making = Milliseconds([&] { TaskManager::Instance().SetupTasks(table); });
    std::printf("making %zu tiles                %6.1f ms (at most 100)\n", records.size(), making);
}

/// A player has seen every page before he lets a task run for hours.
void MeasureOpening(const char *what)
{
    auto &navigation = NavigationManager::Instance();
    const auto pages = navigation.contentPages.Size();
    const double opening = Milliseconds([&] {
        for (size_t page = pages; page-- > 0;) {
            const int before = framesDrawn;
            navigation.SelectTab(navigation.contentPages[page].ContentType());
            WaitUntil([&] { return framesDrawn > before; });
        }
    });
    std::printf("%-31s %6.1f ms\n", what, opening / double(pages));
}

/// The gold that a plunder brings is found by drawing loot, at once.
void MeasureStatistics()
{
    auto &tasks = TaskManager::Instance();
    tasks.RequestTask(TaskType::Plundering, 0, false);
    WaitUntil([&] { return tasks.IsActive(TaskType::Plundering, 0); });
    const double opening = Milliseconds([] { SkillingTaskStatsPopup::Open(); });
    std::printf("statistics of a plunder         %6.1f ms (at most 50)\n", opening);
    PopupManager::Instance().CloseAllActivePopups();
}

void MeasureShare(const char *what, double seconds)
{
    const int before = framesDrawn;
    const double percent = Milliseconds([&] { Wait(seconds); }) / seconds / 10;
    std::printf("%-31s %6.1f %% of a core (at most 5), %.0f frames a second\n", what, percent,
                (framesDrawn - before) / seconds);
}

void MeasureRest()
{
    NavigationManager::Instance().SelectTab(Content::HomePage);
    Wait(2);
    MeasureShare("the profile at rest (no frame)", 3);
}

void MeasureMining()
{
    NavigationManager::Instance().SelectTab(Content::Mining);
    auto &tasks = TaskManager::Instance();
    tasks.RequestTask(TaskType::Mining, 0, false);
    WaitUntil([&] { return tasks.ActiveTask.has_value(); });
    Wait(0.7); // the level bar comes to rest
    MeasureShare("a running bar", tasks.GetCurrentTaskTime() - 1);
    Wait(tasks.GetCurrentTaskTime()); // the first drop makes its view
    MeasureShare("with what each cycle brings", 4 * tasks.GetCurrentTaskTime());
    if (PlayerData::Instance().GetItemAmount(tasks.ActiveTask.value().ItemReward->ItemId) < 5)
        throw std::runtime_error("No ore has come");
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = KeepAwayFromTheDevice();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();

    const FrameDriver frames;
    Game game;
    QQmlApplicationEngine engine;
    engine.addImportPath("qrc:/");
    engine.setInitialProperties({{"game", QVariant::fromValue(&game)}});
    engine.load(QUrl("qrc:/Game/app/GameWindow.qml"));
    QObject::connect(qobject_cast<QQuickWindow *>(engine.rootObjects().at(0)), &QQuickWindow::frameSwapped,
                     [] { ++framesDrawn; });

    BeginPlay(*server);
    MeasureLogin();
    MeasureOpening("opening a page");
    MeasureOpening("opening it again");
    MeasureStatistics();
    MeasureRest();
    MeasureMining();
}
