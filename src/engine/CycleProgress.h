#pragma once

/// From 0 to 1: how far a bar has come that began at that time of the frame clock, and begins anew whenever
/// it is full. 0 for a cycle without a length.
double CycleProgress(double began, double secondsOfACycle);
