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

TutorialHighlighter::TutorialHighlighter(TutorialHighlightableObject &lit, std::function<bool()> isAwaiting,
                                         std::function<void(size_t)> goBack)
    : lit(lit), isAwaiting(std::move(isAwaiting)), goBack(std::move(goBack))
{
}

void TutorialHighlighter::Highlight(const std::vector<TutorialStep> &steps, size_t current)
{
    Clear();
    this->steps = &steps;
    this->current = current;
    if (steps[current].FindTarget)
        looking = Clock::OnAwake.Subscribe([this] { Look(); });
}

void TutorialHighlighter::Clear()
{
    looking.Remove();
    isLost = false;
    goingBack.Stop();
    lit.Deactivate();
}

/// Looks for the target until it is visible. This cannot be done once in advance, because pages are drawn
/// when they are first opened, and slots are created with their items.
void TutorialHighlighter::Look()
{
    // When a scene is closed, the pages are destroyed before the tutorial.
    if (IsDrawn(lit.Object()) || !NavigationManager::Exists())
        return;
    const auto &step = (*steps)[current];
    if (auto *target = step.FindTarget(); IsDrawn(target)) {
        isLost = false;
        goingBack.Stop();
        return lit.Activate(*target, step.IsTab);
    }
    lit.Deactivate();
    if (!std::exchange(isLost, true))
        goingBack.Start(GoBackSoon());
}

Routine<> TutorialHighlighter::GoBackSoon()
{
    do
        co_await Clock::Seconds(SecondsUntilGoingBack);
    while (isAwaiting());
    if ((*steps)[current].FindTarget())
        for (size_t earlier = current; earlier-- > 0;)
            if (IsDrawn((*steps)[earlier].FindTarget()))
                co_return goBack(earlier);
    Log::Warning("The tutorial points at something that is not there: stage " +
                 EnumName(TutorialState::CurrentStage()) + ", step " + std::to_string(current));
}
