#pragma once

#include <QPointer>

#include "engine/Routine.h"

class Widget;

/// Scrolls whatever lies around the widget no further than it takes to see all of it, over that many seconds.
/// No frame is asked for when there is nothing to scroll.
Routine<> ScrollIntoView(QPointer<const Widget> widget, double seconds);
