// Counts the frames per second with the frame rate limited to 15, while animations and the game clock run and
// the pointer moves.

#include <QMouseEvent>

#include "benchmarks/app/LiveGame.h"
#include "messages/TaskMessages.h"
#include "state/skilling/TaskManager.h"
#include "ui/navigation/NavigationManager.h"

namespace
{
constexpr int Seconds = 10;

/// Moves the pointer to another position on the page. Called a hundred times per second.
void MovePointer(QQuickWindow &window, int step)
{
    const QPointF position(240 + step * 7 % 600, 160 + step * 3 % 500);
    QMouseEvent move(QEvent::MouseMove, position, window.mapToGlobal(position), Qt::NoButton, Qt::NoButton,
                     Qt::NoModifier);
    QCoreApplication::sendEvent(&window, &move);
}

double FramesPerSecond(const LiveGame &game, int target)
{
    Clock::TargetFrameRate = target;
    int step = 0;
    QTimer pointer;
    QObject::connect(&pointer, &QTimer::timeout, [&] {
        MovePointer(*qobject_cast<QQuickWindow *>(QGuiApplication::topLevelWindows().at(0)), ++step);
    });
    pointer.start(10);
    LiveGame::Wait(1);
    const int before = game.FramesDrawn;
    LiveGame::Wait(Seconds);
    return double(game.FramesDrawn - before) / Seconds;
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay();
    const auto everyFrame = Clock::OnFrame.Subscribe([](double) {});
    NavigationManager::Instance().SelectTab(Content::Woodcutting);
    TaskManager::Instance().RequestTask(TaskType::Woodcutting, 0, false);
    std::printf("at 60: %5.1f frames a second\n", FramesPerSecond(game, 60));
    std::printf("at 15: %5.1f frames a second (at most 16)\n", FramesPerSecond(game, 15));
}
