#include "transport/PendingAnswer.h"

#include "transport/Errors.h"

PendingAnswer::PendingAnswer(Event<const SyncResponse &> &responses, const Guid &conversation)
{
    // A response may be on its way to the handler while this object goes, so the handler has a share.
    struct Slot {
        std::promise<SyncResponse> promise;
        std::atomic_flag isFilled;
    };
    const auto slot = std::make_shared<Slot>();
    answer = slot->promise.get_future();
    subscription = responses.Subscribe([slot, conversation](const SyncResponse &response) {
        if (response.ConversationGuid == conversation && !slot->isFilled.test_and_set())
            slot->promise.set_value(response);
    });
}

SyncResponse PendingAnswer::Wait(std::chrono::milliseconds limit)
{
    if (answer.wait_for(limit) != std::future_status::ready)
        throw TimeoutError("A response to a synchronous request was not received within the timeout window.");
    return answer.get();
}
