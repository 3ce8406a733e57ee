#pragma once

#include <string>

#include "engine/Routine.h"

struct HttpResponse {
    int Status = 0; ///< 0 if there was no response
    std::string Body;
    std::string Error; ///< empty if the whole response was received with a status from 200 to 299
    bool TimedOut = false;
};

/// Sends all HTTP requests. A request is aborted if the routine that waits for it stops.
namespace HttpClient
{
/// Sends a GET request. The timeout applies to the whole request.
Routine<HttpResponse> Get(std::string url, double timeoutSeconds = 10);
/// Sends a GET request for a large file. There is no limit for the whole request, but it is aborted if no
/// data arrives for `silenceSeconds`.
Routine<HttpResponse> Download(std::string url, double silenceSeconds);
/// Sends JSON in a POST request. A `ticket`, if given, identifies the player. Redirects are not followed.
Routine<HttpResponse> Post(std::string url, std::string json, std::string ticket = {},
                           double timeoutSeconds = 10);
} // namespace HttpClient
