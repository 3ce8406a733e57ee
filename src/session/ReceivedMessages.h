#pragma once

#include <functional>

/// The way of what the links bring to the main thread. It waits there for the end of the frame; then all that
/// has arrived runs in order.
namespace ReceivedMessages
{
/// From any thread. The action asks first whether its link still counts: it may come late.
void Add(std::function<void()> action);

/// While a scene is made, its parts cannot take messages yet. They wait until `Release`.
void Hold();
void Release();
} // namespace ReceivedMessages
