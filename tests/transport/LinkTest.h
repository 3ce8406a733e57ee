#pragma once

#include <condition_variable>
#include <deque>

#include <boost/asio/connect.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/read.hpp>
#include <boost/asio/write.hpp>

#include <gtest/gtest.h>

#include "tests/FreePort.h"
#include "transport/FramedTcpClient.h"
#include "transport/FramedTcpServer.h"

/// What handlers on network threads report to the test, which waits for it with a deadline.
template<class Item>
class Inbox
{
public:
    void Put(Item item)
    {
        const std::lock_guard lock(mutex);
        items.push_back(std::move(item));
        changed.notify_all();
    }
    /// Empty when nothing comes in time.
    std::optional<Item> Take(std::chrono::milliseconds limit = std::chrono::seconds(10))
    {
        std::unique_lock lock(mutex);
        if (!changed.wait_for(lock, limit, [&] { return !items.empty(); }))
            return {};
        auto item = std::move(items.front());
        items.pop_front();
        return item;
    }

private:
    std::mutex mutex;
    std::condition_variable changed;
    std::deque<Item> items;
};

/// Looks until it is so, with a deadline.
template<class Condition>
bool Eventually(Condition condition)
{
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (!condition()) {
        if (std::chrono::steady_clock::now() > deadline)
            return false;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}

/// Clients and a server on the loopback address, with everything they report.
class LinkTest : public testing::Test
{
protected:
    using Reasons = Inbox<DisconnectReason>;
    using Texts = Inbox<std::optional<std::string>>;

    const int port = FreePort();

    std::shared_ptr<FramedTcpServer> server = std::make_shared<FramedTcpServer>("127.0.0.1", port);
    Inbox<ClientPointer> serverConnected;
    Reasons serverDisconnected;
    Texts serverReceived;
    Inbox<std::string> serverErrors;

    std::shared_ptr<FramedTcpClient> client = std::make_shared<FramedTcpClient>("127.0.0.1", port);
    Reasons clientDisconnected;
    Texts clientReceived;
    Inbox<std::string> clientErrors;

    LinkTest()
    {
        Follow(*server);
        Follow(*client);
    }
    ~LinkTest() override
    {
        client->Dispose();
        server->Dispose();
    }

    void Follow(FramedTcpServer &server)
    {
        auto &events = server.Events;
        Keep(events.ClientConnected.Subscribe(
            [this](auto &, auto &args) { serverConnected.Put(args.Client); }));
        Keep(events.ClientDisconnected.Subscribe(
            [this](auto &, auto &args) { serverDisconnected.Put(args.Reason); }));
        Keep(events.MessageReceived.Subscribe([this](auto &, auto &args) { serverReceived.Put(args.Data); }));
        Keep(events.ExceptionEncountered.Subscribe(
            [this](auto &, auto &args) { serverErrors.Put(args.Message()); }));
    }
    void Follow(FramedTcpClient &client)
    {
        auto &events = client.Events;
        Keep(events.ServerDisconnected.Subscribe(
            [this](auto &, auto &args) { clientDisconnected.Put(args.Reason); }));
        Keep(events.MessageReceived.Subscribe([this](auto &, auto &args) { clientReceived.Put(args.Data); }));
        Keep(events.ExceptionEncountered.Subscribe(
            [this](auto &, auto &args) { clientErrors.Put(args.Message()); }));
    }
    void Keep(Subscription subscription) { subscriptions.push_back(std::move(subscription)); }

private:
    std::vector<Subscription> subscriptions;
};
