#include "engine/HttpClient.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>

#include "engine/Clock.h"
#include "engine/MainThreadDispatcher.h"
#include "engine/ResponseWait.h"

namespace
{
/// Maximum size of a response in bytes: 64 MB. The game data is many times smaller.
constexpr qint64 MaxBytes = 64 << 20;

QNetworkAccessManager &NetworkManager()
{
    static auto *manager = new QNetworkAccessManager(QCoreApplication::instance());
    return *manager;
}

Routine<> AbortAfter(QNetworkReply *reply, double seconds)
{
    co_await Clock::Seconds(seconds);
    reply->abort();
}

Routine<> AbortWhenSilent(QNetworkReply *reply, double seconds)
{
    const auto hasReceived = std::make_shared<bool>();
    QObject::connect(reply, &QNetworkReply::downloadProgress, [hasReceived] { *hasReceived = true; });
    do
        co_await Clock::Seconds(seconds);
    while (std::exchange(*hasReceived, false));
    reply->abort();
}

HttpResponse Read(QNetworkReply &reply)
{
    HttpResponse result{.Status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt(),
                        .Body = reply.isOpen() ? reply.readAll().toStdString()
                                               : std::string(), // closed if the request was aborted
                        .Error = {},
                        .TimedOut = reply.error() == QNetworkReply::OperationCanceledError};
    // Uses its own texts for HTTP errors, because Qt's errorString() contains the URL.
    if (result.TimedOut)
        result.Error = "The request has timed out";
    else if (result.Status < 300 && reply.error() != QNetworkReply::NoError)
        result.Error = reply.errorString().toStdString();
    else if (result.Status == 404)
        result.Error = "Nothing was found";
    else if (result.Status < 200 || result.Status > 299)
        result.Error = "The server responded with status " + std::to_string(result.Status);
    return result;
}

Routine<HttpResponse> AwaitResponse(QNetworkReply *networkReply, Routine<> timeout)
{
    const QScopedPointer<QNetworkReply, QScopedPointerDeleteLater> reply(networkReply);
    Routines timeouts;
    timeouts.Start(std::move(timeout));
    const auto isTooLong = std::make_shared<bool>();
    QObject::connect(networkReply, &QNetworkReply::readyRead, [networkReply, isTooLong] {
        if (networkReply->bytesAvailable() > MaxBytes) {
            *isTooLong = true;
            networkReply->abort();
        }
    });
    co_await Await<>([&](auto done) {
        QObject::connect(networkReply, &QNetworkReply::finished,
                         [done, responseWait = ResponseWait::StartIfCausedByPlayer()]() mutable {
                             MainThreadDispatcher::Enqueue(
                                 [done, responseWait = std::move(responseWait)] { done({}); });
                         });
    });
    if (*isTooLong)
        co_return HttpResponse{.Error = "The response is too long"};
    co_return Read(*networkReply);
}
} // namespace

Routine<HttpResponse> HttpClient::Get(std::string url, double timeoutSeconds)
{
    auto *reply = NetworkManager().get(QNetworkRequest(QUrl(QString::fromStdString(url))));
    co_return co_await AwaitResponse(reply, AbortAfter(reply, timeoutSeconds));
}

Routine<HttpResponse> HttpClient::Download(std::string url, double silenceSeconds)
{
    auto *reply = NetworkManager().get(QNetworkRequest(QUrl(QString::fromStdString(url))));
    co_return co_await AwaitResponse(reply, AbortWhenSilent(reply, silenceSeconds));
}

Routine<HttpResponse> HttpClient::Post(std::string url, std::string json, std::string ticket,
                                       double timeoutSeconds)
{
    QNetworkRequest request(QUrl(QString::fromStdString(url)));
    request.setHeader(QNetworkRequest::ContentTypeHeader, "application/json");
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    if (!ticket.empty())
        request.setRawHeader("Authorization", "Bearer " + QByteArray::fromStdString(ticket));
    auto *reply = NetworkManager().post(request, QByteArray::fromStdString(json));
    co_return co_await AwaitResponse(reply, AbortAfter(reply, timeoutSeconds));
}
