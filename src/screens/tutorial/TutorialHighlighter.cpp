/*
 * Keeps the highlight on the widget of the current step while pages and popups come and go.
 * Highlight subscribes UpdateTarget to the clock, which looks the widget up again whenever the
 * highlighted one is not drawn. If none is found, a delayed routine goes back to an earlier step
 * whose widget is visible.
 */
#include "screens/tutorial/TutorialHighlighter.h"

#include "base/Log.h"
#include "engine/Clock.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/TutorialState.h"

namespace
{
constexpr double SecondsUntilGoingBack = 1;

bool IsDrawn(const Widget *target)
{
    return target && target->IsDrawn();
}
} // namespace

TutorialHighlighter::TutorialHighlighter(TutorialHighlightableObject &highlight,
                                         std::function<bool()> isAwaitingResult,
                                         std::function<void(size_t)> goBack)
    : highlight(highlight), isAwaitingResult(std::move(isAwaitingResult)), goBack(std::move(goBack))
{
}

void TutorialHighlighter::Highlight(const std::vector<TutorialStep> &steps, size_t current)
{
    Clear();
    // Only the address is kept, so the vector must outlive the highlighting. The lists from
    // TutorialSteps::Of are static.
    this->steps = &steps;
    this->current = current;
    if (steps[current].FindTarget)
        updates = Clock::OnTimeAdvanced.Subscribe([this] { UpdateTarget(); });
}

void TutorialHighlighter::Clear()
{
    updates.Remove();
    targetIsMissing = false;
    goingBack.Stop();
    highlight.Deactivate();
}

/// Highlights the current step's target as soon as it is visible. Called repeatedly, because the target's
/// page or slot may not exist yet.
void TutorialHighlighter::UpdateTarget()
{
    // Does nothing while a scene is closed, because the pages are destroyed before the tutorial.
    if (IsDrawn(highlight.HighlightedWidget()) || !NavigationManager::Exists())
        return;
    const auto &step = (*steps)[current];
    if (auto *target = step.FindTarget(); IsDrawn(target)) {
        targetIsMissing = false;
        goingBack.Stop();
        return highlight.Activate(*target, step.IsTab);
    }
    highlight.Deactivate();
    // Starts the delay only on the first miss. Starting it at each update would begin the wait
    // anew, and it would not run out.
    if (!std::exchange(targetIsMissing, true))
        goingBack.Start(ReturnToEarlierStepAfterDelay());
}

Routine<> TutorialHighlighter::ReturnToEarlierStepAfterDelay()
{
    do
        co_await Clock::Seconds(SecondsUntilGoingBack);
    while (isAwaitingResult());
    // Goes back only if the target exists but is hidden, trying the nearest step first: from step
    // 3 it tries 2, 1 and 0. From step 0 the loop body does not run, and the warning follows.
    if ((*steps)[current].FindTarget())
        for (size_t earlier = current; earlier-- > 0;)
            if (IsDrawn((*steps)[earlier].FindTarget()))
                co_return goBack(earlier);
    Log::Warning("The tutorial points at something that is not there: stage " +
                 EnumName(TutorialState::CurrentStage()) + ", step " + std::to_string(current));
}
