#pragma once

#include <condition_variable>
#include <functional>
#include <mutex>

#include "transport/EventArgs.h"

/// The questions on one link whose askers wait for the answer.
class PendingResponses
{
public:
    /// Listens for the answer, sends the question and waits. Nothing when the time runs out or the link ends.
    std::optional<SyncResponse> Ask(const Guid &conversation, std::chrono::milliseconds limit,
                                    const std::function<void()> &send);
    /// An answer for which nobody waits is dropped.
    void Deliver(SyncResponse answer);
    /// Nothing more will be read from the link.
    void End();

private:
    std::mutex mutex;
    std::condition_variable changed;
    std::map<Guid, std::optional<SyncResponse>> answers;
    bool hasEnded = false;
};
