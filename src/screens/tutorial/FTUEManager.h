#pragma once

#include "screens/tutorial/TutorialHighlighter.h"
#include "state/SceneSingleton.h"

class FTUEPopup;

/// Leads a new player through the tutorial. Its steps are a table, `TutorialSteps`; this lights one after the
/// other, and tells the server of each stage. Nobody else changes the `TutorialState`.
class FTUEManager : public SceneSingleton<FTUEManager>
{
public:
    FTUEManager();
    ~FTUEManager();

    /// Begins that stage, also when one is under way. False when the tutorial is over.
    bool InitializeTutorial(FTUEStage stage);
    /// The current step is done.
    void ProgressCurrentStage();
    /// The player has seen enough.
    void ForceQuitTutorial();

private:
    void FollowGame();
    void BeginStage();
    void BeginStep(size_t step);
    void MoveToNextStage();
    void End();

    void OnInteraction();
    void FinishStep(StepEnd end);
    bool IsAwaiting() const;

    const std::vector<TutorialStep> &Steps() const;

    FTUEPopup &guide;
    TutorialHighlighter light;
    size_t currentProgress = 0;
    size_t furthestStep = 0;  ///< of this stage: a target that goes sends the player back
    double pressableFrom = 0; ///< the second half of a double click is not meant for the next step
    double awaitedUntil = 0;  ///< what the player has asked for
    Subscriptions whileRunning;
};
