#include "state/Rows.h"

#include "messages/TaskMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"

void RegisterPetRows()
{
    using MessageRows::AddEvent;
    AddEvent(NetworkEvents::OnReceivePetInfos);
    AddEvent(NetworkEvents::OnPetStartTaskConfirmationReceived);
    AddEvent(NetworkEvents::OnPetTaskCancelled);
    AddEvent(NetworkEvents::OnPetTaskCompleted);
    AddEvent<UpgradeEquippedPetMessage>(NetworkEvents::OnPetUpgradeConfirmationReceived);
}
