#include "transport/PendingResponses.h"

std::optional<SyncResponse> PendingResponses::SendAndWait(const Guid &conversation,
                                                          std::chrono::milliseconds limit,
                                                          const std::function<void()> &send)
{
    std::unique_lock lock(mutex);
    const auto &response = responses[conversation];
    lock.unlock();
    std::exception_ptr error;
    try {
        send();
    } catch (...) {
        error = std::current_exception();
    }
    lock.lock();
    changed.wait_for(lock, limit, [&] { return error || response || hasEnded; });
    auto pending = responses.extract(conversation);
    if (error)
        std::rethrow_exception(error);
    return std::move(pending.mapped());
}

void PendingResponses::Deliver(SyncResponse response)
{
    const std::lock_guard lock(mutex);
    const auto pending = responses.find(response.ConversationGuid);
    if (pending == responses.end() || pending->second)
        return;
    pending->second = std::move(response);
    changed.notify_all();
}

void PendingResponses::End()
{
    const std::lock_guard lock(mutex);
    hasEnded = true;
    changed.notify_all();
}
