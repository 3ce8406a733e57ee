#pragma once

#include "base/Event.h"
#include "data/Enums.h"

struct JobTask;

/// How far the player is in the tutorial. While it runs, popups, toasts and buttons hold back.
namespace TutorialState
{
inline Event<> OnStageChanged;
/// A step of the tutorial is over, and with it perhaps its stage.
inline Event<> OnFTUEProgressed;
/// For the tutorial alone, which follows it while it runs: that task is completed.
inline Event<const JobTask &> OnProgress;

FTUEStage CurrentStage();
/// Completed whenever no tutorial is there to run.
void SetStage(FTUEStage stage);
/// The game scene is gone, and with it whoever would want to know.
void Forget();
inline bool IsCompleted()
{
    return CurrentStage() == FTUEStage::Completed;
}

/// To be called when a task is completed. It ends the step that waits for that.
void Progress(const JobTask &completed);
} // namespace TutorialState
