#pragma once

#include "base/Event.h"
#include "messages/ErrorType.h"

namespace ServerErrors
{
/// The server has refused something, and does not say which request. The player is told afterwards.
inline Event<ErrorType> OnReceived;
} // namespace ServerErrors
