#pragma once

#include <optional>
#include <stdexcept>
#include <string>

#include "base/JsonFormat.h"
#include "engine/Routine.h"

/// Thrown if a web API request fails or the server returns an error status.
struct WebError : std::runtime_error {
    int Status = 0; ///< 0 if there was no response
    bool TimedOut = false;

    WebError(const std::string &message, int status, bool timedOut = false)
        : std::runtime_error(message), Status(status), TimedOut(timedOut)
    {
    }
};

/// The result of a web API request, for callers that do not handle exceptions. It is empty if the requested
/// object does not exist (status 404) or the request failed; `HasFailed` distinguishes the two cases.
template<class T>
struct WebResponse : std::optional<T> {
    using std::optional<T>::operator=;

    bool HasFailed = false;

    void Fail(const std::exception &error)
    {
        const auto *webError = dynamic_cast<const WebError *>(&error);
        HasFailed = !webError || webError->Status != 404;
    }
};

/// Sends requests to the game's web API. Paths are relative to the API URL of the active deployment:
///
/// const auto shop = co_await Get<PlayerShopObject>("/PlayerMarket/shops/" + PathSegment(username));
namespace SkarvelinAPIManager
{
/// Returns the API URL of the active deployment. Do not store the result, because the deployment can be
/// switched. Throws std::runtime_error if no deployment is active.
const std::string &BaseApiUrl();

/// Escapes a name for use as a segment of a URL path. Throws WebError with status 404 for an empty name, `.`
/// and `..`, which cannot be used in a path.
std::string PathSegment(std::string_view name);
/// Escapes a text for use as a value in a URL's query.
std::string UrlEscaped(std::string_view text);

/// Sends a GET request and returns the response body. The path begins with a slash and may contain a query.
/// Throws WebError if the server cannot be reached, does not respond within ten seconds or returns an error
/// status.
Routine<std::string> Get(std::string path);

/// Parses a response body as a record or a list of records. Member names are matched in any letter case.
/// Returns `std::nullopt` for `null`. Throws JsonError if the body has another structure.
template<class Response>
std::optional<Response> Read(std::string_view body)
{
    return ReadRecord<std::optional<Response>>(ParseJson(body), JsonFormat::Web);
}

/// Sends a GET request and parses the response body.
template<class Response>
Routine<std::optional<Response>> Get(std::string path)
{
    co_return Read<Response>(co_await Get(std::move(path)));
}
} // namespace SkarvelinAPIManager
