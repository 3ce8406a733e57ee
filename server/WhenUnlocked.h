#pragma once

#include <functional>
#include <string>

/// Waits in the background until no other process locks the file (flock). Then locks the file until this
/// process ends, and calls the function on the main thread. Throws std::system_error if the file cannot be
/// opened.
void WhenUnlocked(const std::string &file, std::function<void()> function);
