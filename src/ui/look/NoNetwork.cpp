#include "ui/look/NoNetwork.h"

#include <QNetworkAccessManager>
#include <QQmlEngine>
#include <QQmlNetworkAccessManagerFactory>

namespace
{
class BlockingAccessManager : public QNetworkAccessManager
{
public:
    using QNetworkAccessManager::QNetworkAccessManager;

protected:
    /// Sends a request without an address, which always fails.
    QNetworkReply *createRequest(Operation operation, const QNetworkRequest &, QIODevice *) override
    {
        return QNetworkAccessManager::createRequest(operation, QNetworkRequest());
    }
};

class BlockingAccessManagerFactory : public QQmlNetworkAccessManagerFactory
{
public:
    QNetworkAccessManager *create(QObject *parent) override { return new BlockingAccessManager(parent); }
};
} // namespace

void NoNetwork::Install(QQmlEngine &engine)
{
    static BlockingAccessManagerFactory factory;
    engine.setNetworkAccessManagerFactory(&factory);
}
