#pragma once

/// The interval between updates of an attack bar. A shorter one would redraw the window too often, since a
/// fight can run for hours.
constexpr double AttackBarUpdateSeconds = 1.0 / 20;
/// The interval for pages that may show a dozen attack bars.
constexpr double ManyAttackBarsUpdateSeconds = 0.1;
