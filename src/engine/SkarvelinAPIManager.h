#pragma once

#include <optional>
#include <stdexcept>
#include <string>

#include "base/JsonFormat.h"
#include "engine/Routine.h"

/// A web query that brought no answer, or a refusal.
struct WebError : std::runtime_error {
    int Status = 0; ///< 0 when no answer came
    bool TimedOut = false;

    WebError(const std::string &message, int status, bool timedOut = false)
        : std::runtime_error(message), Status(status), TimedOut(timedOut)
    {
    }
};

/// What a query has brought to somebody who does not hear of exceptions. Where it is empty, there is nothing
/// of that name, or nobody knows.
template<class T>
struct WebResponse : std::optional<T> {
    using std::optional<T>::operator=;

    bool HasFailed = false;

    void Fail(const std::exception &error)
    {
        const auto *refusal = dynamic_cast<const WebError *>(&error);
        HasFailed = !refusal || refusal->Status != 404;
    }
};

/// The way to the game's web API: every query asks it for an address below the active deployment's, and
/// turns what it throws into an empty answer.
///
///     const auto shop = co_await Get<PlayerShopObject>("/PlayerMarket/shops/" + PathSegment(username));
namespace SkarvelinAPIManager
{
/// Looked up at every request, so that a switch of deployment counts from the next one on. Throws
/// std::runtime_error while no deployment is active.
const std::string &BaseApiUrl();

/// A name as one segment of a path, whatever it holds. No address can hold an empty one, `.` or `..`: these
/// throw the WebError of a name that the server does not know, with status 404.
std::string PathSegment(std::string_view name);
/// A text as the value of a query's parameter.
std::string UrlEscaped(std::string_view text);

/// The body. The path begins with a slash and may end with a query. Throws WebError when the server cannot
/// be reached, takes longer than ten seconds or refuses.
Routine<std::string> Get(std::string path);

/// A body as a record or a list of them, whose names match in any letter case. Nothing for `null`. Throws
/// JsonError when it does not fit.
template<class Answer>
std::optional<Answer> Read(std::string_view body)
{
    return ReadRecord<std::optional<Answer>>(ParseJson(body), JsonFormat::Web);
}

/// Both in one.
template<class Answer>
Routine<std::optional<Answer>> Get(std::string path)
{
    co_return Read<Answer>(co_await Get(std::move(path)));
}
} // namespace SkarvelinAPIManager
