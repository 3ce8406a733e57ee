#pragma once

#include <functional>
#include <string>

/// Calls `invite` for every online member of the player's clan except the player. Then shows whether anybody
/// was invited.
void InviteClanMembers(const std::function<void(const std::string &name)> &invite);
