#pragma once

/// Returns the progress, from 0 to 1, of a bar that fills repeatedly. `startTime` is the time on the frame
/// clock when the first cycle started. Returns 0 if the cycle has no length.
double CycleProgress(double startTime, double cycleSeconds);
