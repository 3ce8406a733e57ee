#include "server/WebQuery.h"

#include <QUrlQuery>

std::optional<WebQuery> WebQuery::Match(const std::string &pattern, const QUrl &url)
{
    // Splits the path before decoding it, because a name may contain a slash.
    const auto segments = url.path(QUrl::FullyEncoded).toUtf8().split('/');
    const auto patternSegments = QByteArray::fromStdString(pattern).split('/');
    if (segments.size() != patternSegments.size())
        return std::nullopt;
    WebQuery query;
    for (qsizetype i = 0; i < segments.size(); ++i) {
        const auto segment = QByteArray::fromPercentEncoding(segments[i]);
        if (patternSegments[i].startsWith('{') && !segment.isEmpty())
            query.parameters[patternSegments[i].sliced(1).chopped(1).toStdString()] = segment.toStdString();
        else if (segment != patternSegments[i])
            return std::nullopt;
    }
    for (const auto &[name, value] : QUrlQuery(url).queryItems(QUrl::FullyDecoded))
        query.parameters.emplace(name.toStdString(), value.toStdString());
    return query;
}
