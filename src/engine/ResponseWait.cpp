#include "engine/ResponseWait.h"

#include "engine/FrameFlag.h"

namespace
{
FrameFlag hasPressed;
std::weak_ptr<void> asked; ///< owned by all unfinished requests that the player's last input has caused
} // namespace

void ResponseWait::OnPress()
{
    hasPressed.Set();
    asked.reset();
}

void ResponseWait::OnRelease()
{
    hasPressed.Set();
}

std::shared_ptr<void> ResponseWait::OnRequest()
{
    auto waiting = asked.lock();
    if (!waiting && hasPressed)
        asked = waiting = std::make_shared<char>();
    return waiting;
}

bool ResponseWait::IsActive()
{
    return !asked.expired();
}
