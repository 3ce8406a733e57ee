// Measures the quest lists during a long game session. Every second, a button at the top of the window checks
// whether a new day has begun. This check must not redraw the window. If a thousand tasks are completed in
// one frame, the open quest popup must be updated within 16 ms.

#include "benchmarks/app/LiveGame.h"
#include "data/quests/QuestDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "messages/TaskMessages.h"
#include "screens/quests/QuestsPopup.h"
#include "ui/popups/OpenPopup.h"

namespace
{
constexpr int Completions = 1000;

void CountFrames(const LiveGame &game)
{
    constexpr int seconds = 20;
    const int before = game.FramesDrawn;
    LiveGame::Wait(seconds);
    std::printf("the header        %d frames in %d s (at most 0)\n", game.FramesDrawn - before, seconds);
}

/// Returns a message with 16 daily and 16 weekly quests, the maximum. The first quest counts mined copper.
ReceiveQuestsMessage CreateFullQuestLists()
{
    ReceiveQuestsMessage message;
    for (const auto &[skill, quests] : QuestDatabase::Quests)
        for (const auto *quest : quests)
            if (message.DailyQuests.size() < 16)
                message.DailyQuests.push_back(
                    {quest->QuestType, QuestState::InProgress, 0, Completions * 100});
    message.WeeklyQuests = message.DailyQuests;
    return message;
}

void MeasureCompletions()
{
    NetworkClient::OnReceiveQuests(CreateFullQuestLists());
    Popups::Open<QuestsPopup>(QuestPeriodType::Daily);
    LiveGame::Wait(1);
    const auto &copper = TaskDatabase::GetTask(TaskType::Mining, 0);
    const CompleteTaskMessage completion{.TaskType = std::uint8_t(TaskType::Mining), .ItemAmount = 1};
    constexpr int rounds = 20;
    double frame = 0;
    for (int round = 0; round < rounds; ++round)
        frame += LiveGame::Milliseconds([&] {
            for (int i = 0; i < Completions; ++i)
                NetworkClient::OnTaskCompleteMessageReceived(completion, copper);
            Clock::Step(0);
        });
    std::printf("%d completions  %.1f ms in their frame (at most 16)\n", Completions, frame / rounds);
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay();
    CountFrames(game);
    MeasureCompletions();
}
