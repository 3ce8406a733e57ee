// Counts the frames that a holiday event draws while the game is idle. The header should draw none, although
// it checks the date every 10 seconds. The open popup should draw one per second, because it shows a
// countdown.

#include "benchmarks/app/LiveGame.h"
#include "screens/holiday/HolidayEventPopup.h"
#include "ui/popups/OpenPopup.h"

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay();
    game.CountFrames("the header", 20, 0);

    const auto &popup = Popups::Open<HolidayEventPopup>();
    LiveGame::WaitUntil([&] { return popup.supplyDecrease.IsVisible(); });
    LiveGame::Wait(18); // until the toast about the first currency has disappeared
    game.CountFrames("the open popup", 20, 21);
}
