#include "engine/ResponseWait.h"

#include "engine/FrameFlag.h"

namespace
{
FrameFlag hasInput;
/// Expires when all requests that the player's last input has caused are finished.
std::weak_ptr<void> pendingRequests;
} // namespace

void ResponseWait::OnPress()
{
    hasInput.Set();
    pendingRequests.reset();
}

void ResponseWait::OnRelease()
{
    hasInput.Set();
}

std::shared_ptr<void> ResponseWait::StartIfCausedByPlayer()
{
    auto waiting = pendingRequests.lock();
    if (!waiting && hasInput)
        pendingRequests = waiting = std::make_shared<char>();
    return waiting;
}

bool ResponseWait::IsActive()
{
    return !pendingRequests.expired();
}
