#pragma once

#include "engine/RoutineSlot.h"
#include "screens/tutorial/TutorialHighlightableObject.h"
#include "screens/tutorial/TutorialSteps.h"

/// Keeps what the player has to press next in the light. When that has gone, since a popup or a page was
/// closed after all, he does again what had led there.
class TutorialHighlighter
{
public:
    /// It goes back to an earlier step, but not while he awaits something that may bring the target.
    TutorialHighlighter(TutorialHighlightableObject &lit, std::function<bool()> isAwaiting,
                        std::function<void(size_t)> goBack);

    /// At one of a stage's steps.
    void Highlight(const std::vector<TutorialStep> &steps, size_t current);
    void Clear();

private:
    void Look();
    Routine<> GoBackSoon();

    TutorialHighlightableObject &lit;
    std::function<bool()> isAwaiting;
    std::function<void(size_t)> goBack;
    const std::vector<TutorialStep> *steps = nullptr;
    size_t current = 0;
    bool isLost = false; ///< there is nothing to light
    RoutineSlot goingBack;
    Subscription looking;
};
