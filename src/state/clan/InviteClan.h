#pragma once

#include <functional>
#include <string>

/// Invites every member of the player's clan who is online, except himself, and tells him what came of it.
void InviteClanMembers(const std::function<void(const std::string &name)> &invite);
