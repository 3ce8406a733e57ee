#pragma once

#include "base/Event.h"
#include "data/Enums.h"

struct JobTask;

/// The player's progress in the tutorial. During the tutorial, toasts, some popups and some buttons are
/// disabled.
namespace TutorialState
{
inline Event<> OnStageChanged;
/// Raised after a step of the tutorial was completed, which may also complete its stage.
inline Event<> OnFTUEProgressed;
/// Raised during the tutorial when the player completes a task. Only the tutorial subscribes to it.
inline Event<const JobTask &> OnTaskCompleted;

FTUEStage CurrentStage();
/// Sets the tutorial's current stage. Outside of the tutorial, the stage is `Completed`.
void SetStage(FTUEStage stage);
/// Resets the stage without raising an event, because the game scene no longer exists.
void Reset();
inline bool IsCompleted()
{
    return CurrentStage() == FTUEStage::Completed;
}

/// Notifies the tutorial of a completed task, which may complete its current step.
void Progress(const JobTask &completed);
} // namespace TutorialState
