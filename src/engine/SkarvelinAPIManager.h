#pragma once

#include <string>

#include "engine/Routine.h"

/// The way to the game's web API: every query asks it for the body of an address below the active
/// deployment's, and turns what it throws into an empty answer.
namespace SkarvelinAPIManager
{
/// Looked up at every request, so that a switch of deployment counts from the next one on. Throws
/// std::runtime_error while no deployment is active.
const std::string &BaseApiUrl();

/// The path begins with a slash and may end with a query. Throws std::runtime_error when the server
/// cannot be reached, takes longer than ten seconds or refuses.
Routine<std::string> Get(std::string path);
} // namespace SkarvelinAPIManager
