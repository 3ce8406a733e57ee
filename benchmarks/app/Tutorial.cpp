// Counts the frames drawn while the tutorial waits for the player's click. There should be none.

#include "benchmarks/app/LiveGame.h"

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay([](Player &player) { player.TutorialStage = FTUEStage::MiningStage; });
    game.CountFrames("the waiting guide", 20, 0);
}
