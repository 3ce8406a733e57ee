#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "data/Enums.h"

class Widget;

/// The event that finishes a step of the tutorial.
enum class StepEnd {
    Click,      ///< The player clicks the highlighted widget.
    Completion, ///< The player completes the task that the highlighted widget starts.
    Purchase,
    Equipping,
    Kill
};

/// A step of the tutorial: a widget that the player has to click. The text key for step 0 of stage 2 is
/// "tutorial_info_stage_2_0".
struct TutorialStep {
    /// Returns `nullptr` if the widget does not exist. A widget on a closed page exists, but is not drawn.
    std::function<Widget *()> FindTarget;
    StepEnd End = StepEnd::Click;
    bool IsTab = false;             ///< True for a tab, which is highlighted with a tint.
    std::string_view TaskName = {}; ///< The task to complete. Empty for other steps.
};

namespace TutorialSteps
{
/// Returns the steps of a stage in order. The first and the last stage consist of one step without a target,
/// which only shows a text.
const std::vector<TutorialStep> &Of(FTUEStage stage);
} // namespace TutorialSteps
