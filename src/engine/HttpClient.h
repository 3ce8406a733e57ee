#pragma once

#include <string>

#include "engine/Routine.h"

struct HttpResponse {
    int Status = 0; ///< 0 when no answer came
    std::string Body;
    std::string Error; ///< why this is no success; empty for a whole answer with a status from 200 to 299
    bool TimedOut = false;
};

/// The one client for all web requests. A request ends with the routine that waits for it.
namespace HttpClient
{
/// The limit covers the whole request, however lively the server keeps it.
Routine<HttpResponse> Get(std::string url, double timeoutSeconds = 10);
/// For what is large: it may take any time, but ends when the server brings nothing for so long.
Routine<HttpResponse> Download(std::string url, double silenceSeconds);
/// Sends JSON, with a ticket that says who asks unless that is empty. Follows no redirect.
Routine<HttpResponse> Post(std::string url, std::string json, std::string ticket = {},
                           double timeoutSeconds = 10);
} // namespace HttpClient
