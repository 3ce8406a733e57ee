// Measures how long it takes to fill the chat with a long history, and whether the game draws no frames while
// the chat is connected but idle.

#include "benchmarks/ProcessorTime.h"
#include "benchmarks/app/LiveGame.h"
#include "engine/SkarvelinAPIManager.h"
#include "server/chat/Conversations.h"
#include "state/chat/ChatboxManager.h"
#include "state/chat/NetworkClientChatService.h"

namespace
{
constexpr int Lines = 650;

void FillHistory(PracticeServer &server)
{
    const std::string text = " I pay a fair price for whatever the tide brings in, and more for amber.";
    for (int i = 0; i < int(Conversations::MaxPublicMessages); ++i)
        for (const auto &channel : PublicChannels)
            server.Console.Run("say Signe " + EnumName(channel.Channel) + ' ' + std::to_string(i) + text);
    for (int i = 0; i < int(Conversations::MaxClanMessages); ++i)
        server.Console.Run("say Signe clan_private " + std::to_string(i) + text);
}

double MillisecondsToRead(const MongoChatHistory &history)
{
    const auto body = WriteRecord(history, JsonFormat::Web);
    return ProcessorTime([&] { SkarvelinAPIManager::Read<MongoChatHistory>(body); });
}

/// Measures the time from the first to the last chat line. All lines are inserted in one frame.
double MillisecondsToInsert()
{
    double firstTime = 0, lastTime = 0;
    int inserted = 0;
    const auto subscription = ChatboxManager::OnLinesChanged.Subscribe([&](auto &) {
        lastTime = ProcessorTimeSoFar();
        if (inserted++ == 0)
            firstTime = lastTime;
    });
    NetworkClientChatService::Instance().Connect(false);
    LiveGame::WaitUntil([&] { return inserted >= Lines; });
    return lastTime - firstTime;
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    FillHistory(*server);
    LiveGame game(*server);
    game.BeginPlay();
    game.MeasureProcessorUsage("idle with the chat (no frame)", 3, 5);

    server->Console.Run("clan-join Ann Lanternkeepers");
    auto &chat = NetworkClientChatService::Instance();
    chat.Disconnect();
    LiveGame::WaitUntil([&] { return !chat.IsConnected() && !chat.IsConnecting(); });
    LiveGame::Wait(0.1);
    const double readingTime = MillisecondsToRead(server->Conversations.History()),
                 insertionTime = MillisecondsToInsert();
    std::printf("%d lines of history: read in %.1f ms and inserted in %.1f ms (wanted: 16 at most)\n", Lines,
                readingTime, insertionTime);
}
