#include "state/RegisterMessageHandlers.h"

#include "messages/TaskMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"

void RegisterPetHandlers()
{
    using MessageHandlers::AddEvent;
    AddEvent(NetworkEvents::OnReceivePetInfos);
    AddEvent(NetworkEvents::OnPetStartTaskConfirmationReceived);
    AddEvent(NetworkEvents::OnPetTaskCancelled);
    AddEvent(NetworkEvents::OnPetTaskCompleted);
    AddEvent<UpgradeEquippedPetMessage>(NetworkEvents::OnPetUpgradeConfirmationReceived);
}
