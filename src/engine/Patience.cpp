#include "engine/Patience.h"

#include "engine/ThisFrame.h"

namespace
{
ThisFrame hasPressed;
std::weak_ptr<void> asked; ///< kept by all that his last press has asked for
} // namespace

void Patience::OnPress()
{
    hasPressed.Set();
    asked.reset();
}

void Patience::OnRelease()
{
    hasPressed.Set();
}

std::shared_ptr<void> Patience::OnRequest()
{
    auto waiting = asked.lock();
    if (!waiting && hasPressed)
        asked = waiting = std::make_shared<char>();
    return waiting;
}

bool Patience::Lasts()
{
    return !asked.expired();
}
