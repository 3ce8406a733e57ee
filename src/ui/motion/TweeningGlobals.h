#pragma once

#include "engine/Routine.h"
#include "ui/Widget.h"

/// Movements that several features share.
namespace TweeningGlobals
{
/// Grows the widget over that time and lets it shrink back as fast: `Start(ScaleUpAndDown(gold,
/// 0.15, 1.15))`.
Routine<> ScaleUpAndDown(Widget &widget, double time, double scale);
} // namespace TweeningGlobals
