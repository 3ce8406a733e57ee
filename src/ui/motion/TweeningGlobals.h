#pragma once

#include "engine/Routine.h"
#include "ui/Widget.h"

/// Movements that several features share. Each takes that time twice: there and back.
namespace TweeningGlobals
{
/// Grows the widget and lets it shrink back: `Start(ScaleUpAndDown(gold, 0.15, 1.15))`.
Routine<> ScaleUpAndDown(Widget &widget, double time, double scale);
/// Moves it away from its place and lets it come back, as a fighter who strikes.
Routine<> MoveThereAndBack(Widget &widget, double time, QPointF offset);
/// In all that time, moves it to and fro that often, by less and less from `strength` units on.
Routine<> Shake(Widget &widget, double time, double strength, int vibrato);
} // namespace TweeningGlobals
