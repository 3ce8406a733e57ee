// Measures a leaderboard with 100 entries: parsing the response, and the processor time until the first frame
// that shows it. Also counts the frames drawn while the popup is open and idle. Rendered in software, without
// a graphics card.

#include "benchmarks/ProcessorTime.h"
#include "benchmarks/app/LiveGame.h"
#include "engine/SkarvelinAPIManager.h"
#include "screens/leaderboards/LeaderboardsNewPopup.h"
#include "state/leaderboards/LeaderboardAPIManager.h"
#include "ui/popups/OpenPopup.h"

namespace
{
constexpr int PlayersTab = 2;

LeaderboardAPIManager::TopList HundredEntries(const std::string &name)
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
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay();

    // Uses cached lists, so that the server's work is not measured.
    auto &lists = LeaderboardAPIManager::Instance().CachedTopEntities;
    lists["total_experience/players:default"] = {{"Ann", 120, 1}};
    for (const auto *skill : {"rigour", "strength"})
        lists[std::string(skill) + "/players:default"] = HundredEntries(skill);
    MeasureReading(lists["rigour/players:default"]);

    auto &popup = Popups::Open<LeaderboardsNewPopup>();
    LiveGame::Wait(1);
    popup.panels.SelectPanel(PlayersTab); // creates the page before the measurement starts
    LiveGame::Wait(1);
    auto &page = popup.topLists;
    for (const auto &[label, tab] : {std::pair("the first list", 1), {"another", 2}})
        game.MeasureUntilDrawn(
            label, 16, [&] { page.skillTabs[size_t(tab)].button.click(); },
            [&] { return page.entries.Size() == 100; });
    game.CountFrames("the open popup", 10, 0);
}
