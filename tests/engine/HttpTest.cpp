/*
 * Checks the HTTP requests of SkarvelinAPIManager against a small server on the local computer.
 * Constructing the server also makes it the active deployment, so it has to exist before a request
 * is started. Client and server share the main thread and make progress while the test steps.
 * Failures arrive as exceptions, which a helper routine turns into text that can be compared.
 */
#include <gtest/gtest.h>

#include <QTcpServer>
#include <QTcpSocket>

#include "engine/DeploymentConfig.h"
#include "engine/SkarvelinAPIManager.h"
#include "tests/StepUntil.h"

namespace
{
/// A web server that sends the same response to every request and stores the requests.
class WebServer : public QTcpServer
{
public:
    std::string Requests;

    explicit WebServer(QByteArray response)
    {
        // Without a port argument the system picks a free port, which is why the URL below can be
        // built only after this call.
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, [this, response] {
            auto *socket = nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, [this, socket, response] {
                Requests += socket->readAll().toStdString();
                socket->write(response);
                // An empty response leaves the connection open, so the client keeps waiting.
                // Otherwise the socket closes after it has sent the pending data, which marks the
                // end of bodies without a Content-Length.
                if (!response.isEmpty())
                    socket->disconnectFromHost();
            });
        });
        SetActiveDeployment({.ApiUrl = "http://127.0.0.1:" + std::to_string(serverPort())});
    }
};

Routine<> SendRequest(std::string &response)
{
    try {
        response = co_await SkarvelinAPIManager::Get("/Clan/list?name=a%20b");
    } catch (const std::runtime_error &error) {
        response = std::string("failed: ") + error.what();
    }
}
} // namespace

TEST(SkarvelinAPIManager, ReturnsTheBodyOrThrows)
{
    // Besides error statuses, the cases cover a body that ends after 7 of 400 announced bytes and
    // one of 70,000,000 bytes without an announced length, which must be stopped while it arrives.
    const struct {
        QByteArray sent;
        std::string expected;
    } cases[] = {
        {"HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nbody", "body"},
        {"HTTP/1.1 204 None\r\nContent-Length: 0\r\n\r\n", ""},
        {"HTTP/1.1 503 Busy\r\nContent-Length: 4\r\n\r\nbody", "failed: "},
        {"HTTP/1.1 304 Same\r\n\r\n", "failed: "},
        {"HTTP/1.1 200 OK\r\nContent-Length: 400\r\n\r\ncut off", "failed: "},
        {"nonsense\r\n\r\n", "failed: "},
        {"HTTP/1.1 200 OK\r\n\r\n" + QByteArray(70'000'000, ' '), "failed: The response is too long"},
    };
    for (const auto &each : cases) {
        const WebServer server(each.sent);
        std::string response;
        StepThrough(SendRequest(response));
        // Compares just the beginning, because the details of error messages vary. The minimum
        // length of 1 matters for the expected "": a response "x" would yield "x" and fail,
        // whereas `substr(0, 0)` would accept anything.
        EXPECT_EQ(response.substr(0, std::max<size_t>(each.expected.size(), 1)), each.expected)
            << each.sent.left(100).toStdString();
        EXPECT_TRUE(server.Requests.starts_with("GET /Clan/list?name=a%20b HTTP/1.1\r\n")) << server.Requests;
    }
}

TEST(SkarvelinAPIManager, GivesUpAfterTenSeconds)
{
    const WebServer server("");
    std::string response;
    Routines routines;
    routines.Start(SendRequest(response));
    // The request has to be under way before the clock is moved, so that the following 9 + 1
    // seconds count towards its time limit.
    ASSERT_TRUE(StepUntil([&] { return !server.Requests.empty(); }));
    Clock::Step(9);
    EXPECT_EQ(response, "");
    Clock::Step(1);
    Clock::Step(0); // delivers the response
    EXPECT_EQ(response, "failed: The request has timed out");
}
