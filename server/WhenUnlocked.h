#pragma once

#include <functional>
#include <string>

/// Calls the function on the main thread as soon as nobody else holds a lock (flock) on the file. This
/// process then keeps the file locked until it ends. Throws std::system_error if the file cannot be opened.
void WhenUnlocked(const std::string &file, std::function<void()> function);
