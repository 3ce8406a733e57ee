#include "server/WebApi.h"

#include <QPointer>
#include <QTcpServer>
#include <QTcpSocket>

#include "data/loading/ConfigurationApiManager.h"
#include "engine/Clock.h"
#include "server/SampleData.h"

namespace
{
using Status = QHttpServerResponse::StatusCode;

/// Returns whether a web page of another site has sent the request through the player's browser. The browser
/// names that site in `Origin`, or in `Host` if the site's domain leads to this machine (DNS rebinding).
bool IsFromOtherWebsite(const QHttpServerRequest &request)
{
    const auto host = request.value("Host"), origin = request.value("Origin");
    const auto name = QUrl("http://" + host).host();
    const bool isHere = host.isEmpty() || name == "localhost" || QHostAddress(name).isLoopback();
    return !isHere || (!origin.isEmpty() && origin != "http://" + host);
}

void Send(QHttpServerResponder &client, const QHttpServerResponse &response)
{
    client.write(response.data(), response.mimeType(), response.statusCode());
}

/// Sends the response after `delay` seconds. Does not use Qt's QFuture responses, which write to the socket
/// even if the client has closed it.
Routine<> SendLater(QHttpServerResponder client, QHttpServerResponse response, double delay)
{
#if QT_VERSION < QT_VERSION_CHECK(6, 8, 0)
    const QPointer socket(client.socket());
#else
    constexpr bool socket = true; // Qt keeps the socket until the response is sent
#endif
    co_await Clock::Seconds(delay);
    if (socket)
        Send(client, response);
}

/// Closes a connection whose request is too long. Qt itself would read a request of any size into memory.
class LimitedTcpServer : public QTcpServer
{
public:
    using QTcpServer::QTcpServer;

protected:
    void incomingConnection(qintptr descriptor) override
    {
        constexpr qint64 maxRequestBytes = 1 << 20;
        auto *socket = new QTcpSocket(this);
        socket->setSocketDescriptor(descriptor);
        const auto received = std::make_shared<qint64>(0);
        connect(socket, &QIODevice::readyRead, socket, [socket, received] {
            if ((*received += socket->bytesAvailable()) > maxRequestBytes)
                QMetaObject::invokeMethod(
                    // Aborts after this signal, because Qt still reads from the socket during the signal.
                    socket, [socket] { socket->abort(); }, Qt::QueuedConnection);
        });
        // `maxRequestBytes` limits each request. So the received bytes are counted from 0 again after a
        // response.
        connect(socket, &QIODevice::bytesWritten, socket, [received] { *received = 0; });
        addPendingConnection(socket);
    }
};
} // namespace

WebApi::WebApi(int port) : GameData(SampleData::Text())
{
    auto *sockets = new LimitedTcpServer(&server);
    if (!sockets->listen(QHostAddress::LocalHost, quint16(port)))
        throw std::runtime_error(
            "Port " + std::to_string(port) +
            " is taken: another practice server is running, and you play in its world. "
            "Its console is the terminal that started it. If another user started it, your own "
            "world returns when you start the game again after that user has closed it.");
    this->port = sockets->serverPort();
    server.bind(sockets);

    // Handles all requests itself. Qt's own routing decodes the path first, and would split a name that
    // contains a slash.
    const auto handler = [this](const QHttpServerRequest &request, auto &&client) {
        auto response = Answer(request);
        if (Delay > 0)
            routines.Start(SendLater(std::move(client), std::move(response), Delay));
        else
            Send(client, response);
    };
#if QT_VERSION < QT_VERSION_CHECK(6, 8, 0)
    server.setMissingHandler(handler);
#else
    server.setMissingHandler(&server, handler);
#endif

    AddQuery("/Configuration/build-versions", [this](const auto &) {
        return BuildVersionInfo{RequiredBuildVersion, LatestBuildVersion};
    });
    AddQuery("/Configuration/should-redirect-to-stage-build",
             [this](const auto &) { return RedirectsToStage; });
    Add("/Configuration/game-data", [this](const auto &) { return GameData; });
    Add("/configData.json",
        [this](const auto &) { return ConfigData::FromWebApi(GameData)->ToStoredText(); });
    AddPage("/download", [](auto &) {
        return QHttpServerResponse("text/plain",
                                   "The practice server has no downloads: build the game from its source.");
    });
}

std::string WebApi::Url() const
{
    return "http://127.0.0.1:" + std::to_string(port);
}

void WebApi::Add(const std::string &path, Handler handler)
{
    AddRoute({path, Method::Get, [handler](auto &request, auto &) { return Body(handler(request)); }});
}

void WebApi::AddPage(const std::string &path, Responder responder)
{
    AddRoute({path, Method::Get, [responder](auto &request, auto &) { return responder(request); }});
}

void WebApi::AddPost(const std::string &path, Responder responder)
{
    AddRoute({path, Method::Post, [this, responder](auto &request, auto &) {
                  OnPost();
                  return responder(request);
              }});
}

void WebApi::AddRoute(Route route)
{
    for (const auto &existing : routes)
        if (existing.path == route.path && existing.method == route.method)
            throw std::logic_error(route.path + " has a handler already");
    routes.push_back(std::move(route));
}

QHttpServerResponse WebApi::Answer(const QHttpServerRequest &request)
{
    if (IsFromOtherWebsite(request))
        return QHttpServerResponse("text/plain", "Only programs on this machine can use the practice server.",
                                   Status::Forbidden);
    for (const auto &route : routes)
        if (const auto query = WebQuery::Match(route.path, request.url());
            query && route.method == request.method())
            return Answer(route, request, *query);
    return NotFound();
}

QHttpServerResponse WebApi::Answer(const Route &route, const QHttpServerRequest &request,
                                   const WebQuery &query)
{
    ++Requests[route.path];
    if (const auto refused = ForcedStatuses.find(route.path); refused != ForcedStatuses.end())
        return QHttpServerResponse(Status(refused->second));
    try {
        return route.respond(request, query);
    } catch (const WebQuery::InvalidParameter &error) {
        return QHttpServerResponse("text/plain", error.what(), Status::BadRequest);
    } catch (const std::exception &error) {
        return QHttpServerResponse("text/plain", error.what(), Status::InternalServerError);
    }
}

QHttpServerResponse WebApi::Body(const std::string &json)
{
    return QHttpServerResponse("application/json", QByteArray::fromStdString(json));
}

QHttpServerResponse WebApi::NotFound()
{
    return QHttpServerResponse(Status::NotFound);
}

int WebApi::ConfigVersion() const
{
    return ParseJson(GameData).at("SharedSettings").at("Settings").at("ConfigVersion").to_number<int>();
}

void WebApi::SetConfigVersion(int version)
{
    auto document = ParseJson(GameData);
    document.at("SharedSettings").at("Settings").as_object()["ConfigVersion"] = version;
    GameData = WriteJson(document);
}
