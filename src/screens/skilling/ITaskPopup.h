#pragma once

#include "ui/popups/HardPopup.h"

struct JobTask;

/// A popup in which a task is done at once, such as refining a weapon. The task's tile leads to it.
class ITaskPopup
{
public:
    virtual ~ITaskPopup() = default;

    /// Ends with showing the popup.
    virtual void Setup(const JobTask &task) = 0;

    /// Tells the player when the game has no such popup.
    static void Open(HardPopup popup, const JobTask &task);
};
