#include "ui/navigation/TutorialState.h"

namespace
{
FTUEStage current = FTUEStage::Completed;
}

FTUEStage TutorialState::CurrentStage()
{
    return current;
}

void TutorialState::SetStage(FTUEStage stage)
{
    if (stage == current)
        return;
    current = stage;
    OnStageChanged();
}

void TutorialState::Reset()
{
    current = FTUEStage::Completed;
}

void TutorialState::Progress(const JobTask &completed)
{
    if (!IsCompleted())
        OnTaskCompleted(completed);
}
