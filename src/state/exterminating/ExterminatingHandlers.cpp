#include "state/RegisterMessageHandlers.h"

#include "base/Log.h"
#include "messages/TaskMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"

namespace
{
PlayerExterminating &Exterminating()
{
    return PlayerData::Instance().Exterminating;
}

void ReceiveAssignment(const ReceiveExterminatingAssignmentMessage &message)
{
    if (!message.Assignment)
        return Log::Error("The server sent an exterminating assignment without a monster");
    Exterminating().SetCurrentAssignment(message.Assignment, message.StartCombat);
    NetworkEvents::OnExterminatingAssignmentReceived(message);
}
} // namespace

void RegisterExterminatingHandlers()
{
    MessageHandlers::AddResponseHandler<ReceiveExterminatingAssignmentMessage>(ReceiveAssignment);
    MessageHandlers::Add<CompleteExterminatingAssignmentMessage>(
        [](const auto &message) { Exterminating().CompleteAssignment(message); });
    MessageHandlers::Add<BuyExterminatingUnlockMessage>(
        [](const auto &message) { Exterminating().ProcessPurchase(message.UnlockType); });
}
