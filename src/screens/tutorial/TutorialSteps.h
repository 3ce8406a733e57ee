#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "data/Enums.h"

class Widget;

/// What a step of the tutorial waits for.
enum class StepEnd {
    Press,      ///< of what is lit
    Completion, ///< of the task that the press has started
    Purchase,
    Wearing,
    Kill
};

/// One step: what the player has to press. The guide's text for it is "tutorial_info_stage_2_0", with the
/// numbers of the stage and of the step.
struct TutorialStep {
    /// Null when the game has no such thing. What is on a closed page is there, but not drawn.
    std::function<Widget *()> FindTarget;
    StepEnd End = StepEnd::Press;
    bool IsTab = false;             ///< is tinted as well
    std::string_view TaskName = {}; ///< of the task behind a tile
};

namespace TutorialSteps
{
/// In their order. The first stage and the last have one without a target, for the guide's words.
const std::vector<TutorialStep> &Of(FTUEStage stage);
} // namespace TutorialSteps
