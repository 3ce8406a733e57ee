#pragma once

#include <functional>
#include <vector>

#include "ui/Screen.h"

/// Finds screens and widgets by their structure, for tests that cover all screens.
namespace ScreenTree
{
/// Returns the screen and all active screens below it.
std::vector<Screen *> ActiveScreens(Screen &root);
/// Returns the screen and all screens below it, including hidden ones.
std::vector<Screen *> AllScreens(Screen &root);
/// Returns the screen's own widgets, without those of its child screens.
std::vector<Widget *> WidgetsOf(const Screen &screen);
/// Returns a name such as "LootPopup.collect".
std::string NameOf(const Screen &screen, const Widget &widget);
} // namespace ScreenTree
