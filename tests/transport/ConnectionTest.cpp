#include "tests/transport/ConnectionTest.h"

namespace
{
template<class Side, class Connects, class Disconnects>
Reports Subscribe(Side &side, Connects &connects, Disconnects &disconnects)
{
    Reports reports;
    side.Settings.Logger = [log = reports.Log](Severity, const std::string &text) { log.Put(text); };
    reports.MessageSubscription =
        side.Events.MessageReceived.Subscribe([to = reports.Received](auto &, auto &message) {
            to.Put(message.Data.value_or(Reports::Incomplete));
        });
    reports.OtherSubscriptions.push_back(
        connects.Subscribe([to = reports.Connected](auto &, auto &event) { to.Put(event.Client); }));
    reports.OtherSubscriptions.push_back(
        disconnects.Subscribe([to = reports.Disconnected](auto &, auto &event) { to.Put(event.Reason); }));
    reports.OtherSubscriptions.push_back(side.Events.ExceptionEncountered.Subscribe(
        [to = reports.Errors](auto &, auto &error) { to.Put(error.Message()); }));
    return reports;
}
} // namespace

ConnectionTest::ConnectionTest()
{
    Use(std::make_shared<FramedTcpServer>("127.0.0.1", port));
    Use(std::make_shared<FramedTcpClient>("127.0.0.1", port));
}

ConnectionTest::~ConnectionTest()
{
    if (client)
        client->Dispose();
    server->Dispose();
}

void ConnectionTest::Use(std::shared_ptr<FramedTcpServer> newServer)
{
    if (server)
        server->Dispose();
    server = std::move(newServer);
    atServer = Subscribe(*server, server->Events.ClientConnected, server->Events.ClientDisconnected);
}

void ConnectionTest::Use(std::shared_ptr<FramedTcpClient> newClient)
{
    if (client)
        client->Dispose();
    client = std::move(newClient);
    client->Settings.ConnectTimeoutSeconds = int(Timeout.count());
    atClient = Subscribe(*client, client->Events.ServerConnected, client->Events.ServerDisconnected);
}

ClientPointer ConnectionTest::Connect()
{
    if (!server->IsListening())
        server->Start();
    client->Connect();
    return atServer.Connected.Take().value();
}
