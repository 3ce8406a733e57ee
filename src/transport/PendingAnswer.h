#pragma once

#include <future>

#include "base/Event.h"
#include "transport/EventArgs.h"

/// Waits for the other side's answer to one question. Make it before the question is sent.
class PendingAnswer
{
public:
    PendingAnswer(Event<const SyncResponse &> &responses, const Guid &conversation);
    /// Throws when the answer does not come in time.
    SyncResponse Wait(std::chrono::milliseconds limit);

private:
    std::future<SyncResponse> answer;
    Subscription subscription;
};
