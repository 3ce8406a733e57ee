#pragma once

#include <functional>
#include <vector>

#include "ui/ViewModel.h"

/// Finds screens and widgets by their structure, for tests that cover all screens.
namespace ScreenTree
{
/// Returns the screen and all active screens below it.
std::vector<ViewModel *> ActiveScreens(ViewModel &root);
/// Returns the screen and all screens below it, including hidden ones.
std::vector<ViewModel *> AllScreens(ViewModel &root);
/// Returns the screen's own widgets, without those of its child screens.
std::vector<Widget *> WidgetsOf(const ViewModel &viewModel);
/// Returns a name such as "LootPopup.collect".
std::string NameOf(const ViewModel &viewModel, const Widget &widget);
} // namespace ScreenTree
