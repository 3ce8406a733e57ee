#pragma once

#include "base/Event.h"
#include "messages/ErrorType.h"
#include "messages/NetworkMessage.h"

namespace ServerErrors
{
/// The server has refused something, and does not say which request. The player is told afterwards.
inline Event<ErrorType> OnReceived;
/// It says no more than that something has failed.
bool IsVague(const Json &error);
} // namespace ServerErrors
