#pragma once

#include "base/Event.h"
#include "messages/ErrorType.h"

namespace ServerErrors
{
/// Raised when the server reports an error, before the player sees the error message. The server does not say
/// which request caused the error.
inline Event<ErrorType> OnReceived;
} // namespace ServerErrors
