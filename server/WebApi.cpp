#include "server/WebApi.h"

#include <QPointer>
#include <QTcpSocket>

#include "base/NumberFormat.h"
#include "data/loading/ConfigData.h"
#include "engine/Clock.h"
#include "server/SampleData.h"

namespace
{
/// Not by way of a QFuture: that writes to the socket also when the client has given up meanwhile.
Routine<> SendLater(QHttpServerResponder client, QHttpServerResponse response, double delay)
{
    const QPointer socket(client.socket());
    co_await Clock::Seconds(delay);
    if (socket)
        response.write(std::move(client));
}

std::string ToJson(double number)
{
    std::string text;
    JsonText::Append(text, number);
    return text;
}
} // namespace

WebApi::WebApi(int port) : GameData(SampleData::Text())
{
    this->port = server.listen(QHostAddress::LocalHost, quint16(port));
    if (this->port == 0)
        throw std::runtime_error("The web API cannot listen on port " + std::to_string(port));

    Add("/Configuration/build-versions", [this](const auto &) {
        return "{\"RequiredBuildVersion\":" + ToJson(RequiredBuildVersion) +
               ",\"LatestBuildVersion\":" + ToJson(LatestBuildVersion) + '}';
    });
    Add("/Configuration/should-redirect-to-stage-build",
        [this](const auto &) { return RedirectsToStage ? "true" : "false"; });
    Add("/Configuration/game-data", [this](const auto &) { return GameData; });
    Add("/configData.json",
        [this](const auto &) { return ConfigData::FromWebApi(GameData)->ToStoredText(); });
}

std::string WebApi::Url() const
{
    return "http://127.0.0.1:" + std::to_string(port);
}

QHttpServerResponse WebApi::Answer(const std::string &path, const Responder &responder,
                                   const QHttpServerRequest &request) const
{
    const auto refused = Refused.find(path);
    if (refused != Refused.end())
        return QHttpServerResponse(QHttpServerResponse::StatusCode(refused->second));
    try {
        return responder(request);
    } catch (const std::exception &error) {
        return QHttpServerResponse("text/plain", error.what(),
                                   QHttpServerResponse::StatusCode::InternalServerError);
    }
}

void WebApi::Add(const std::string &path, Handler handler)
{
    Route(path, QHttpServerRequest::Method::Get, [handler](const QHttpServerRequest &request) {
        return QHttpServerResponse("application/json", QByteArray::fromStdString(handler(request)));
    });
}

void WebApi::AddPost(const std::string &path, Responder responder)
{
    Route(path, QHttpServerRequest::Method::Post, std::move(responder));
}

void WebApi::Route(const std::string &path, QHttpServerRequest::Method method, Responder responder)
{
    auto answer = [=, this](const QHttpServerRequest &request, QHttpServerResponder &&client) {
        ++Requests[path];
        auto response = Answer(path, responder, request);
        if (Delay > 0)
            routines.Start(SendLater(std::move(client), std::move(response), Delay));
        else
            response.write(std::move(client));
    };
    server.route(QString::fromStdString(path), method, std::move(answer));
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
