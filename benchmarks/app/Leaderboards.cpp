// A list of a hundred on the leaderboards: what its answer takes to be read, and what it takes of the
// processor until the first frame that shows it. And what the open popup draws while nobody touches the game.
// Everything is drawn in memory without a graphics card.

#include "benchmarks/ProcessorTime.h"
#include "benchmarks/app/LiveGame.h"
#include "engine/SkarvelinAPIManager.h"
#include "screens/leaderboards/LeaderboardsNewPopup.h"
#include "state/leaderboards/LeaderboardAPIManager.h"
#include "ui/popups/OpenPopup.h"

namespace
{
constexpr int PlayersTab = 2;

LeaderboardAPIManager::TopList AHundred(const std::string &name)
{
    LeaderboardAPIManager::TopList list;
    for (int rank = 1; rank <= 100; ++rank)
        list.push_back({name + std::to_string(rank), 120, 200'000'000.0 - rank, 638712846000000000});
    return list;
}

void MeasureReading(const LeaderboardAPIManager::TopList &list)
{
    const auto body = WriteRecord(list, JsonFormat::Web);
    const double time =
        ProcessorTime([&] { SkarvelinAPIManager::Read<LeaderboardAPIManager::TopList>(body); });
    std::printf("%-17s %6.1f ms\n", "reading it", time);
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = UseTemporaryFiles();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay();

    // Lists that are kept, so that the server's work does not count.
    auto &lists = LeaderboardAPIManager::Instance().CachedTopEntities;
    lists["total_experience/players:default"] = {{"Ann", 120, 1}};
    for (const auto *field : {"rigour", "strength"})
        lists[std::string(field) + "/players:default"] = AHundred(field);
    MeasureReading(lists["rigour/players:default"]);

    auto &popup = Popups::Open<LeaderboardsNewPopup>();
    LiveGame::Wait(1);
    popup.panels.SelectPanel(PlayersTab); // the page is there when an answer comes
    LiveGame::Wait(1);
    auto &page = popup.topLists;
    for (const auto &[what, tab] : {std::pair("the first list", 1), {"another", 2}})
        game.MeasureUntilDrawn(
            what, 16, [&] { page.skillTabs[size_t(tab)].button.click(); },
            [&] { return page.entries.Size() == 100; });
    game.CountFrames("the open popup", 10, 0);
}
