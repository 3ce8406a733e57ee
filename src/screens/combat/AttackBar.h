#pragma once

/// Seconds between two updates of an attack bar. A shorter interval would redraw the window too often, since
/// a fight can run for hours.
constexpr double AttackBarUpdateSeconds = 1.0 / 20;
/// Seconds between two updates on pages that may show a dozen attack bars.
constexpr double ManyAttackBarsUpdateSeconds = 0.1;
