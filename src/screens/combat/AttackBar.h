#pragma once

/// A bar that shows the time to the next attack runs for hours, and each of its steps draws a frame.
constexpr double SecondsBetweenBarSteps = 1.0 / 20;
/// On a page that may show a dozen of them.
constexpr double SecondsBetweenStepsOfMany = 0.1;
