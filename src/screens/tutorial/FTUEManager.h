#pragma once

#include "screens/tutorial/TutorialHighlighter.h"
#include "state/SceneSingleton.h"

class FTUEPopup;

/// Runs the tutorial for new players, the "first-time user experience" (FTUE). Goes through the steps in
/// `TutorialSteps`, highlights the widget to click in each one, and reports finished stages to the server.
/// Only this class changes the `TutorialState`.
class FTUEManager : public SceneSingleton<FTUEManager>
{
public:
    FTUEManager();
    ~FTUEManager();

    /// Starts a stage, replacing the current one. Returns false if the tutorial is finished.
    bool InitializeTutorial(FTUEStage stage);
    /// Finishes the current step and starts the next one.
    void ProgressCurrentStage();
    /// Skips the rest of the tutorial.
    void ForceQuitTutorial();

private:
    void SubscribeToGame();
    void BeginStage();
    void BeginStep(size_t step);
    void MoveToNextStage();
    void End();

    void OnInteraction();
    void FinishStep(StepEnd end);
    /// True while the tutorial waits for a response of the server or for the end of a fight.
    bool IsAwaitingResult() const;

    const std::vector<TutorialStep> &Steps() const;

    FTUEPopup &guide;
    TutorialHighlighter highlighter;
    size_t currentStep = 0;
    /// The furthest step that the player has reached in this stage. If a highlighted widget disappears, the
    /// player repeats earlier steps, and `currentStep` is lower.
    size_t furthestStep = 0;
    /// Clicks before this time are ignored, because they belong to a double click on the previous target.
    double ignoresClicksUntil = 0;
    /// Until this time, the tutorial waits for a response to the player's last action.
    double awaitsResponseUntil = 0;
    Subscriptions whileRunning;
};
