#pragma once

#include <functional>
#include <string>

/// Calls `invite` for each online member of the clan except the local player. Then shows whether anyone was
/// invited.
void InviteClanMembers(const std::function<void(const std::string &name)> &invite);
