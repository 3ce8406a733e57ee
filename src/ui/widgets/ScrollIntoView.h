#pragma once

#include <QPointer>

#include "engine/Routine.h"

class Widget;

/// Scrolls all scroll views around the widget just far enough to make it completely visible. The animation
/// takes `seconds`. If the widget is already visible, the routine ends immediately.
Routine<> ScrollIntoView(QPointer<const Widget> widget, double seconds);
