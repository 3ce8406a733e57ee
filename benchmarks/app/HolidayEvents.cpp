// How many frames a holiday event draws while nobody touches the game: none for the header, which looks at
// the calendar every 10 s, and one a second for the open popup, which counts down.

#include "benchmarks/app/LiveGame.h"
#include "screens/holiday/HolidayEventPopup.h"
#include "ui/popups/OpenPopup.h"

int main(int argc, char **argv)
{
    const auto files = UseTemporaryFiles();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay();
    game.CountFrames("the header", 20, 0);

    const auto &popup = Popups::Open<HolidayEventPopup>();
    LiveGame::WaitUntil([&] { return popup.supplyDecrease.IsVisible(); });
    LiveGame::Wait(18); // the toast of the first currency goes
    game.CountFrames("the open popup", 20, 21);
}
