#pragma once

#include "engine/Routine.h"
#include "ui/Widget.h"

/// Animations that several features use. Each consists of a movement and its way back, and each of the two
/// takes `time` seconds.
namespace TweeningGlobals
{
/// Enlarges the widget and shrinks it again: `Start(ScaleUpAndDown(gold, 0.15, 1.15))`.
Routine<> ScaleUpAndDown(Widget &widget, double time, double scale);
/// Moves the widget by `offset` and back, such as an attacking fighter.
Routine<> MoveThereAndBack(Widget &widget, double time, QPointF offset);
/// Shakes the widget `vibrato` times within `time` seconds. The movement begins with `strength` units and
/// becomes weaker.
Routine<> Shake(Widget &widget, double time, double strength, int vibrato);
} // namespace TweeningGlobals
