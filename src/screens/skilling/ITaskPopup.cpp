#include "screens/skilling/ITaskPopup.h"

#include "ui/popups/Popups.h"

void ITaskPopup::Open(HardPopup popup, const JobTask &task)
{
    auto &popups = PopupManager::Instance();
    auto *taskPopup = dynamic_cast<ITaskPopup *>(popups.GetPopup(popup));
    if (!taskPopup)
        return Popups::ShowLocalized("task_not_available_yet");
    popups.SetupHardPopup(popup);
    taskPopup->Setup(task);
}
