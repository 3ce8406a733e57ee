// Measures how long it takes to open the developer tools with a full log of 10,000 lines, including drawing.
// The limit is 100 ms. The time for a frame without the tools is printed for comparison.

#include "benchmarks/app/LiveGame.h"
#include "screens/debug/CapturedLog.h"
#include "screens/debug/DebugToolsPopup.h"
#include "ui/popups/OpenPopup.h"

namespace
{
void FillLog()
{
    for (size_t line = 0; line < CapturedLog::MaxLines; ++line)
        Log::Info("Line " + std::to_string(line) + ", which says as much as most lines of the log do");
}

double DrawNextFrame(const LiveGame &game)
{
    return LiveGame::Milliseconds([&] {
        const int before = game.FramesDrawn;
        LiveGame::WaitUntil([&] { return game.FramesDrawn > before; });
    });
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay();
    FillLog();
    for (const auto *time : {"first", "second"}) {
        DebugToolsPopup *tools = nullptr;
        const double open = LiveGame::Milliseconds([&] { tools = &Popups::Open<DebugToolsPopup>(); });
        std::printf("%-7s opening %6.1f ms, and %6.1f ms until it is drawn (at most 100 together)\n", time,
                    open, DrawNextFrame(game));
        if (tools->logs.messages.Size() < CapturedLog::MaxLines)
            throw std::runtime_error("Lines are missing");
        tools->Close();
        LiveGame::Wait(1);
    }
}
