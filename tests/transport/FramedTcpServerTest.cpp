#include <sys/resource.h>

#include "tests/transport/ConnectionTest.h"
#include "transport/Network.h"

namespace
{
/// Tests the server with client sockets that the test controls.
class FramedTcpServerTest : public ConnectionTest
{
protected:
    RemoteSocket Open()
    {
        auto remote = RemoteSocket::ConnectTo(port);
        peer = atServer.Connected.Take().value();
        return remote;
    }
    bool IsPortClosed() const
    {
        return Thrown<std::system_error>([&] { RemoteSocket::ConnectTo(port); }) ==
               "connect: Connection refused";
    }

    ClientPointer peer;
};

const std::string NotRunning = "FramedTcpServer is not running.";
} // namespace

TEST_F(FramedTcpServerTest, RejectsRepeatedStartsAndStops)
{
    Use(std::make_shared<FramedTcpServer>("::1", port));
    std::string notified;
    const auto started =
        server->Events.ServerStarted.Subscribe([&](auto &, auto &) { notified += "started "; });
    const auto stopped =
        server->Events.ServerStopped.Subscribe([&](auto &, auto &) { notified += "stopped "; });
    EXPECT_ERROR(server->Stop(), InvalidOperationError, NotRunning);
    server->Start();
    EXPECT_TRUE(server->IsListening());
    EXPECT_EQ(atServer.Log.Take(), "[FramedTcpServer] starting on " + address);
    EXPECT_ERROR(server->Start(), InvalidOperationError, "FramedTcpServer is already running.");

    const auto remote = Open();
    EXPECT_TRUE(server->Send(peer->Guid, "counted"));
    server->Stop();
    EXPECT_TRUE(IsPortClosed());
    EXPECT_TRUE(server->IsClientConnected(peer->IpPort));
    server->Start();
    EXPECT_EQ(server->Statistics()->SentMessages(), 0);
    EXPECT_EQ(server->ListClients(), std::vector{peer});
    EXPECT_EQ(notified, "started stopped started ");
}

TEST_F(FramedTcpServerTest, DoesNotStartWithoutAFreePortOrAHandler)
{
    auto other = RemoteSocket::ListeningOn(port);
    EXPECT_THROW(server->Start(), IoError);
    EXPECT_FALSE(server->IsListening());
    other.Close();
    server->Start();
    server->Stop();
    atServer.MessageSubscription = {};
    EXPECT_THROW(server->Start(), InvalidOperationError);
}

TEST_F(FramedTcpServerTest, PausesWhileTheMaximumIsConnected)
{
    server->Settings.MaxConnections = 2;
    server->Start();
    const auto staying = Open();
    auto leaving = Open();
    EXPECT_FALSE(server->IsListening());
    EXPECT_TRUE(IsPortClosed());
    EXPECT_ERROR(server->Stop(), InvalidOperationError, NotRunning);
    leaving.Close();
    ASSERT_TRUE(Eventually([&] { return server->IsListening(); }));
    const auto next = Open();
    EXPECT_EQ(server->Connections(), 2);
}

TEST_F(FramedTcpServerTest, StaysClosedAfterStopAndDispose)
{
    server->Settings.MaxConnections = 1;
    server->Start();
    server->Stop();
    std::this_thread::sleep_for(2 * QuietPeriod);
    EXPECT_TRUE(IsPortClosed());

    server->Start();
    const auto remote = Open();
    server->Dispose();
    EXPECT_EQ(remote.Read().Status(), 8);
    EXPECT_TRUE(Eventually([&] { return server->Connections() == 0; }));
    std::this_thread::sleep_for(2 * QuietPeriod);
    EXPECT_TRUE(IsPortClosed());
}

TEST_F(FramedTcpServerTest, ContinuesAfterConnectionsThatWereResetImmediately)
{
    server->Start();
    // Blocks the socket thread, so that all these connections are reset before the server accepts them.
    Network::CallOnSockets([&] {
        for (int i = 0; i < 10; ++i)
            RemoteSocket::ConnectTo(port).Reset();
    });
    const auto remote = RemoteSocket::ConnectTo(port);
    remote.Write(Frame{.Payload = "me too"});
    EXPECT_EQ(atServer.Received.Take(), "me too");
    EXPECT_TRUE(Eventually([&] { return server->Connections() == 1; }));
}

TEST_F(FramedTcpServerTest, WaitsWhileTooManyFilesAreOpen)
{
    server->Start();
    rlimit before{};
    getrlimit(RLIMIT_NOFILE, &before);
    const auto remote = RemoteSocket::ConnectTo(port, [&] {
        // Lets the process open no further file, even if another one is closed meanwhile.
        const rlimit standardStreams{3, before.rlim_max};
        setrlimit(RLIMIT_NOFILE, &standardStreams);
    });
    remote.Write(Frame{.Payload = "me too"});
    EXPECT_EQ(atServer.Log.Take(), "[FramedTcpServer] starting on " + address);
    EXPECT_EQ(atServer.Log.Take(), "[FramedTcpServer] listener exception: Too many open files");
    std::this_thread::sleep_for(2 * QuietPeriod);
    EXPECT_EQ(server->Connections(), 0);
    setrlimit(RLIMIT_NOFILE, &before);
    EXPECT_EQ(atServer.Received.Take(), "me too");
}

TEST_F(FramedTcpServerTest, AcceptsOnlyPermittedAddresses)
{
    const struct {
        std::vector<std::string> permitted, blocked;
        std::string rejection;
    } cases[] = {
        {{"10.0.0.1"}, {}, "(not permitted)"},
        {{"127.0.0.1"}, {"127.0.0.1"}, "(blocked)"},
        {{}, {"10.0.0.1"}, ""},
        {{"10.0.0.1", "127.0.0.1"}, {}, ""},
    };
    server->Start();
    for (const auto &[permitted, blocked, rejection] : cases) {
        server->Settings.PermittedIPs = permitted;
        server->Settings.BlockedIPs = blocked;
        const auto remote = RemoteSocket::ConnectTo(port);
        if (rejection.empty()) {
            EXPECT_TRUE(atServer.Connected.Take());
            continue;
        }
        EXPECT_TRUE(remote.WaitForEnd());
        EXPECT_TRUE(
            atServer.Log.Receives("[FramedTcpServer] rejecting connection from 127.0.0.1 " + rejection));
        EXPECT_EQ(server->Connections(), 0);
    }
}

TEST_F(FramedTcpServerTest, DisconnectsAClientWithOrWithoutNotice)
{
    server->Start();
    const auto notified = Open();
    peer->Name = "Ada";
    EXPECT_EQ(peer->ToString(), '[' + peer->Guid.ToText() + '|' + peer->IpPort + "|Ada]");
    server->DisconnectClient(peer->IpPort);
    EXPECT_FALSE(server->IsClientConnected(peer->Guid));
    EXPECT_EQ(notified.Read(19), Hex("2f000000 04 0000000000000000 07000000 00 00"));
    EXPECT_EQ(atServer.Disconnected.Take(), DisconnectReason::Removed);

    const auto notNotified = Open();
    server->DisconnectClients(MessageStatus::Shutdown, false);
    EXPECT_EQ(notNotified.Read(1), "");
    EXPECT_EQ(atServer.Disconnected.Take(), DisconnectReason::Removed);

    server->DisconnectClient("1.2.3.4:5");
    EXPECT_TRUE(atServer.Log.Receives("[FramedTcpServer] unable to find client 1.2.3.4:5"));
    EXPECT_ERROR(server->Send("1.2.3.4:5", ""), std::out_of_range, "Unable to find client 1.2.3.4:5.");
}

TEST_F(FramedTcpServerTest, ListsAClientUntilTheDisconnectedEventEnds)
{
    const Inbox<bool> known;
    const auto subscription = server->Events.ClientDisconnected.Subscribe(
        [known](auto &server, auto &event) { known.Put(server.IsClientConnected(event.Client->Guid)); });
    server->Start();
    for (const int status : {7, 8}) {
        const auto remote = Open();
        remote.Write(Frame{.Length = 50, .Status = status});
        EXPECT_EQ(atServer.Disconnected.Take(), DisconnectReason::Normal);
        EXPECT_EQ(known.Take(), true);
        EXPECT_TRUE(remote.WaitForEnd());
        EXPECT_FALSE(server->IsClientConnected(peer->Guid));
    }
    EXPECT_FALSE(atServer.Errors.Take(0ms));
}

TEST_F(FramedTcpServerTest, DisconnectsIdleClients)
{
    server->Settings.IdleClientTimeoutSeconds = 4;
    server->Start();
    const auto talking = Open();
    const auto talker = peer;
    const auto silent = Open();
    for (auto waited = 0ms; silent.StaysSilent() && waited < Timeout; waited += QuietPeriod)
        talking.Write(Frame());
    EXPECT_EQ(silent.Read().Status(), 10);
    EXPECT_EQ(atServer.Disconnected.Take(), DisconnectReason::Timeout);
    EXPECT_TRUE(talking.StaysSilent());
    EXPECT_EQ(server->ListClients(), std::vector{talker});
}

TEST_F(FramedTcpServerTest, AcceptsMessagesOnlyAfterTheKey)
{
    server->Settings.PresharedKey = " 0123456789abcd\n";
    server->Start();
    const Frame refused[] = {{.Payload = "no key"},
                             {.Status = 4},
                             {.PresharedKey = "0123456789abcd  "},
                             {.PresharedKey = "0123456789abcdef", .Status = 4},
                             {.PresharedKey = std::string(16, ' '), .Status = 4}};
    for (const auto &frame : refused) {
        const auto remote = Open();
        EXPECT_EQ(remote.Read().Status(), 3);
        remote.Write(frame.Bytes() + Frame{.Payload = "sneaks in"}.Bytes());
        EXPECT_EQ(remote.Read().Status(), 6);
        EXPECT_EQ(atServer.Disconnected.Take(), DisconnectReason::Removed);
    }

    const auto remote = Open();
    remote.Read();
    remote.Write(Frame{.PresharedKey = "  0123456789abcd", .Status = 4}.Bytes() +
                 Frame{.Payload = "hello"}.Bytes());
    EXPECT_EQ(remote.ReadHeader().Header.substr(0, 15), Hex("00 1900000000000000 05000000 00 00"));
    EXPECT_EQ(atServer.Received.Take(), "hello");
    server->Send(peer->Guid, "right behind it");
    EXPECT_EQ(remote.Read().Payload, "right behind it");
}

TEST_F(FramedTcpServerTest, ServesOtherClientsWhileAHandlerIsBusy)
{
    const Inbox<bool> canContinue;
    const auto busy = server->Events.MessageReceived.Subscribe([canContinue](auto &, auto &message) {
        if (message.Data == "slow")
            canContinue.Take();
    });
    server->Start();
    auto slow = Open();
    const auto slowPeer = peer;
    slow.Write(Frame{.Payload = "slow"});
    EXPECT_EQ(atServer.Received.Take(), "slow");
    const auto quick = Open();
    quick.Write(Frame{.Payload = "quick"});
    EXPECT_EQ(atServer.Received.Take(), "quick");

    slow.Reset(); // the server notices this only when it writes
    EXPECT_TRUE(Eventually([&] { return !server->SendAsync(slowPeer->Guid, "lost").get(); }));
    EXPECT_TRUE(atServer.Errors.Take(0ms));
    canContinue.Put(true);
}

TEST_F(FramedTcpServerTest, ServesOtherClientsWhileManyHandlersAreBlocked)
{
    constexpr int Waiting = 40;
    const Inbox<bool> canContinue;
    const auto wait = server->Events.MessageReceived.Subscribe([canContinue](auto &, auto &message) {
        if (message.Data == "waits")
            canContinue.Take();
    });
    server->Start();
    const auto start = std::chrono::steady_clock::now();
    std::vector<RemoteSocket> others;
    for (int i = 0; i < Waiting; ++i) {
        others.push_back(RemoteSocket::ConnectTo(port));
        others.back().Write(Frame{.Payload = "waits"});
    }
    for (int i = 0; i < Waiting; ++i)
        EXPECT_EQ(atServer.Received.Take(), "waits");
    const auto quick = RemoteSocket::ConnectTo(port);
    quick.Write(Frame{.Payload = "quick"});
    EXPECT_EQ(atServer.Received.Take(), "quick");
    EXPECT_LT(std::chrono::steady_clock::now() - start, Timeout / 2)
        << "the blocked handlers must still be waiting";
    for (int i = 0; i < Waiting; ++i)
        canContinue.Put(true);
}

TEST_F(FramedTcpServerTest, DisconnectsClientsThatDoNotRead)
{
    server->Settings.MaxUnreadBytes = 1 << 20;
    server->Start();
    const auto reading = Open();
    const auto reader = peer->Guid;
    const auto remote = Open();
    for (size_t sent = 0; sent < MoreThanBuffered && server->IsClientConnected(peer->Guid); sent += 100'000) {
        server->SendAsync(peer->Guid, std::string(100'000, 'x'));
        server->SendAsync(reader, std::string(100'000, 'x'));
        EXPECT_EQ(reading.Read().Payload.size(), 100'000u);
    }
    EXPECT_EQ(atServer.Disconnected.Take(), DisconnectReason::Removed);
    EXPECT_TRUE(server->IsClientConnected(reader));
}
