#pragma once

#include "engine/SingleRoutine.h"
#include "screens/tutorial/TutorialHighlightableObject.h"
#include "screens/tutorial/TutorialSteps.h"

/// Highlights the widget that the player has to click next. If it disappears, for example with a closed
/// popup, the tutorial returns to the step that opens it again.
class TutorialHighlighter
{
public:
    /// `goBack` returns to an earlier step if the widget is no longer visible. It is not called while
    /// `isAwaitingResult` returns true, because the server's response may show the widget again.
    TutorialHighlighter(TutorialHighlightableObject &highlight, std::function<bool()> isAwaitingResult,
                        std::function<void(size_t)> goBack);

    /// Highlights the target of `steps[current]`.
    void Highlight(const std::vector<TutorialStep> &steps, size_t current);
    void Clear();

private:
    void UpdateTarget();
    Routine<> ReturnToEarlierStepAfterDelay();

    TutorialHighlightableObject &highlight;
    std::function<bool()> isAwaitingResult;
    std::function<void(size_t)> goBack;
    const std::vector<TutorialStep> *steps = nullptr;
    size_t current = 0;
    bool targetIsMissing = false; ///< The target does not exist or is not visible.
    SingleRoutine goingBack;
    Subscription updates;
};
