#pragma once

#include <gtest/gtest.h>

#include "tests/ReservedPort.h"
#include "tests/transport/Inbox.h"
#include "tests/transport/Thrown.h"
#include "tests/transport/Wire.h"
#include "transport/Errors.h"
#include "transport/FramedTcpClient.h"
#include "transport/FramedTcpServer.h"

/// All that a client or a server tells its owner.
struct Reports {
    Inbox<ClientPointer> Connected;
    Inbox<DisconnectReason> Disconnected;
    Inbox<std::string> Received; ///< `CutOff` for a message without data
    Inbox<std::string> Errors;
    Inbox<std::string> Log;
    Subscription Messages;
    std::vector<Subscription> Others;

    static constexpr auto CutOff = "(cut off)";
};

/// A client and a server on the loopback address, neither of them started.
class ConnectionTest : public testing::Test
{
protected:
    ConnectionTest();
    ~ConnectionTest() override;

    /// In place of the plain ones.
    void Use(std::shared_ptr<FramedTcpServer> other);
    void Use(std::shared_ptr<FramedTcpClient> other);
    /// Starts the server if need be, and answers its record of the client.
    ClientPointer Connect();

    const ReservedPort port;
    const std::string address = "127.0.0.1:" + std::to_string(port);
    std::shared_ptr<FramedTcpServer> server;
    std::shared_ptr<FramedTcpClient> client;
    Reports atServer;
    Reports atClient;
};

/// More than the system holds for a side that does not read.
constexpr size_t Flood = 24 << 20;
