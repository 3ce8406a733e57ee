#pragma once

#include <gtest/gtest.h>

#include "tests/ReservedPort.h"
#include "tests/transport/Inbox.h"
#include "tests/transport/RemoteSocket.h"
#include "tests/transport/Thrown.h"
#include "transport/Errors.h"
#include "transport/FramedTcpClient.h"
#include "transport/FramedTcpServer.h"

/// Records the events of a client or server.
struct Reports {
    Inbox<ClientPointer> Connected;
    Inbox<DisconnectReason> Disconnected;
    Inbox<std::string> Received; ///< texts of the messages, or `Incomplete` if the payload was cut off
    Inbox<std::string> Errors;
    Inbox<std::string> Log;
    Subscription MessageSubscription;
    std::vector<Subscription> OtherSubscriptions;

    static constexpr auto Incomplete = "(cut off)";
};

/// Provides a client and a server on the loopback address. Neither is started yet.
class ConnectionTest : public testing::Test
{
protected:
    ConnectionTest();
    ~ConnectionTest() override;

    /// Replace the default server or client, which do not use TLS.
    void Use(std::shared_ptr<FramedTcpServer> newServer);
    void Use(std::shared_ptr<FramedTcpClient> newClient);
    /// Connects the client, and starts the server if necessary. Returns the object that represents the client
    /// on the server.
    ClientPointer Connect();

    const ReservedPort port;
    const std::string address = "127.0.0.1:" + std::to_string(port);
    std::shared_ptr<FramedTcpServer> server;
    std::shared_ptr<FramedTcpClient> client;
    Reports atServer;
    Reports atClient;
};

/// More bytes than the operating system stores for a connection whose remote side does not read.
constexpr size_t MoreThanBuffered = 24 << 20;
