#pragma once

#include <functional>
#include <vector>

#include "ui/Screen.h"

/// What stands on the screens, whichever they are: for stories about all of them.
namespace Sight
{
/// The screen, and all that are active below it.
std::vector<Screen *> ActiveScreens(Screen &root);
/// The same with those that are hidden.
std::vector<Screen *> AllScreens(Screen &root);
/// The screen's own widgets, without those of the screens below it.
std::vector<Widget *> WidgetsOf(const Screen &screen);
/// Such as "LootPopup.collect".
std::string NameOf(const Screen &screen, const Widget &widget);
} // namespace Sight
