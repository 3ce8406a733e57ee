#pragma once

#include <condition_variable>
#include <functional>
#include <mutex>

#include "transport/EventArgs.h"

/// The sync requests of a connection that still wait for a response.
class PendingResponses
{
public:
    /// Calls `send`, which sends the request, and waits for the response. Returns `std::nullopt` after the
    /// time limit or if the connection ends.
    std::optional<SyncResponse> SendAndWait(const Guid &conversation, std::chrono::milliseconds limit,
                                            const std::function<void()> &send);
    /// Passes a received response to the thread that waits for it. Responses that are no longer expected are
    /// dropped.
    void Deliver(SyncResponse response);
    /// Called when the connection has ended. Stops all waiting.
    void End();

private:
    std::mutex mutex;
    std::condition_variable changed;
    std::map<Guid, std::optional<SyncResponse>> responses;
    bool hasEnded = false;
};
