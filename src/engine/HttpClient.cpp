#include "engine/HttpClient.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>

#include "engine/Clock.h"

namespace
{
QNetworkAccessManager &Manager()
{
    static auto *manager = new QNetworkAccessManager(QCoreApplication::instance());
    return *manager;
}

Routine<> AbortAfter(QNetworkReply *reply, double seconds)
{
    co_await Clock::Seconds(seconds);
    reply->abort();
}

HttpReply Read(QNetworkReply &reply)
{
    HttpReply result{.Status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt(),
                     .Body = reply.isOpen() ? reply.readAll().toStdString()
                                            : std::string(), // closed when aborted
                     .Error = {}};
    if (reply.error() == QNetworkReply::OperationCanceledError)
        result.Error = "The request has timed out";
    else if (reply.error() != QNetworkReply::NoError)
        result.Error = reply.errorString().toStdString();
    else if (result.Status < 200 || result.Status > 299)
        result.Error = "The server answered with status " + std::to_string(result.Status);
    return result;
}
} // namespace

Routine<HttpReply> HttpClient::Get(std::string url, double timeoutSeconds)
{
    const QNetworkRequest request(QUrl(QString::fromStdString(url)));
    const QScopedPointer<QNetworkReply, QScopedPointerDeleteLater> reply(Manager().get(request));
    Routines limit;
    limit.Start(AbortAfter(reply.get(), timeoutSeconds));
    co_await Await<>(
        [&](auto done) { QObject::connect(reply.get(), &QNetworkReply::finished, [done] { done({}); }); });
    co_return Read(*reply);
}
