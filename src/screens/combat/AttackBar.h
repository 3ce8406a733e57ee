#pragma once

/// The interval between updates of an attack bar. A shorter one would redraw the window too often, since a
/// fight can run for hours.
constexpr double SecondsBetweenBarSteps = 1.0 / 20;
/// The interval for pages that may show a dozen attack bars.
constexpr double SecondsBetweenStepsOfMany = 0.1;
