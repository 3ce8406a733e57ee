#include "server/WebQuery.h"

#include <QUrlQuery>

std::optional<WebQuery> WebQuery::Match(const std::string &pattern, const QUrl &address)
{
    // Splits the path before decoding it, because a name may contain a slash.
    const auto segments = address.path(QUrl::FullyEncoded).toUtf8().split('/');
    const auto wanted = QByteArray::fromStdString(pattern).split('/');
    if (segments.size() != wanted.size())
        return std::nullopt;
    WebQuery query;
    for (qsizetype i = 0; i < segments.size(); ++i) {
        const auto segment = QByteArray::fromPercentEncoding(segments[i]);
        if (wanted[i].startsWith('{') && !segment.isEmpty())
            query.parameters[wanted[i].sliced(1).chopped(1).toStdString()] = segment.toStdString();
        else if (segment != wanted[i])
            return std::nullopt;
    }
    for (const auto &[name, value] : QUrlQuery(address).queryItems(QUrl::FullyDecoded))
        query.parameters.emplace(name.toStdString(), value.toStdString());
    return query;
}
