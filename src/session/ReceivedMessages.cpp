#include "session/ReceivedMessages.h"

#include <deque>
#include <mutex>

#include "base/Json.h"
#include "engine/Clock.h"
#include "engine/MainThreadDispatcher.h"
#include "session/MessageRows.h"
#include "session/NetworkClient.h"

namespace
{
struct ReceivedMessage {
    std::shared_ptr<FramedTcpClient> link;
    MessageType type = {};
    Json json = {};
    void (*action)() = nullptr; ///< in place of a message
};

std::mutex mutex;
std::deque<ReceivedMessage> arrived;

// Only the main thread touches these.
std::deque<ReceivedMessage> waiting;
bool held = false;
Routines routines;

void TakeArrived()
{
    const std::lock_guard lock(mutex);
    waiting.insert(waiting.end(), std::make_move_iterator(arrived.begin()),
                   std::make_move_iterator(arrived.end()));
    arrived.clear();
}

Routine<> HandleReceivedMessages()
{
    co_await Clock::EndOfFrame();
    TakeArrived();
    while (!held && !waiting.empty()) {
        const auto message = std::move(waiting.front());
        waiting.pop_front();
        if (message.link != NetworkClient::TcpClient)
            continue;
        if (message.action)
            message.action();
        else
            MessageRows::Run(message.type, message.json);
    }
}

void Add(ReceivedMessage message)
{
    const std::lock_guard lock(mutex);
    if (arrived.empty())
        MainThreadDispatcher::Enqueue([] { routines.Start(HandleReceivedMessages()); });
    arrived.push_back(std::move(message));
}
} // namespace

void ReceivedMessages::DeserializeMessage(std::shared_ptr<FramedTcpClient> link, std::string_view data)
{
    auto json = ParseJson(data);
    if (const auto type = MessageCodec::KindOf(json))
        Add({std::move(link), MessageType(*type), std::move(json)});
}

void ReceivedMessages::RunInTurn(std::shared_ptr<FramedTcpClient> link, void (*action)())
{
    Add({.link = std::move(link), .action = action});
}

void ReceivedMessages::Hold()
{
    held = true;
}

void ReceivedMessages::Release()
{
    held = false;
    routines.Start(HandleReceivedMessages());
}
