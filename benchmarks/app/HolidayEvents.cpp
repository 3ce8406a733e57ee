// How many frames a holiday event draws while nobody touches the game: none for the header, which looks at
// the calendar every 10 s, and one a second for the open popup, which counts down.

#include "benchmarks/app/LiveGame.h"
#include "screens/holiday/HolidayEventPopup.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr int Seconds = 20;

void CountFrames(const LiveGame &game, const char *what, int most)
{
    const int before = game.FramesDrawn;
    LiveGame::Wait(Seconds);
    std::printf("%-17s %d frames in %d s (at most %d)\n", what, game.FramesDrawn - before, Seconds, most);
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = KeepAwayFromTheDevice();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay();
    CountFrames(game, "the header", 0);

    const auto &popup = Popups::Open<HolidayEventPopup>();
    LiveGame::WaitUntil([&] { return popup.supplyDecrease.IsVisible(); });
    LiveGame::Wait(18); // the toast of the first currency goes
    CountFrames(game, "the open popup", Seconds + 1);
}
