#include "transport/PendingResponses.h"

std::optional<SyncResponse> PendingResponses::Ask(const Guid &conversation, std::chrono::milliseconds limit,
                                                  const std::function<void()> &send)
{
    std::unique_lock lock(mutex);
    const auto &answer = answers[conversation];
    lock.unlock();
    std::exception_ptr error;
    try {
        send();
    } catch (...) {
        error = std::current_exception();
    }
    lock.lock();
    changed.wait_for(lock, limit, [&] { return error || answer || hasEnded; });
    auto asked = answers.extract(conversation);
    if (error)
        std::rethrow_exception(error);
    return std::move(asked.mapped());
}

void PendingResponses::Deliver(SyncResponse answer)
{
    const std::lock_guard lock(mutex);
    const auto asked = answers.find(answer.ConversationGuid);
    if (asked == answers.end() || asked->second)
        return;
    asked->second = std::move(answer);
    changed.notify_all();
}

void PendingResponses::End()
{
    const std::lock_guard lock(mutex);
    hasEnded = true;
    changed.notify_all();
}
