#pragma once

#include "base/Event.h"
#include "data/Enums.h"

/// How far the player is in the tutorial. While it runs, popups, toasts and buttons hold back.
namespace TutorialState
{
inline Event<> OnStageChanged;

FTUEStage CurrentStage();
/// Completed whenever no tutorial is there to run.
void SetStage(FTUEStage stage);
inline bool IsCompleted()
{
    return CurrentStage() == FTUEStage::Completed;
}
} // namespace TutorialState
