#pragma once

#include <string>
#include <vector>

/// What the command line says about the game server, `-gameHost 10.0.0.5 -gamePort 7777`, and whether the
/// game is to look as on a phone: `-phone`.
namespace CommandLineArgsHandler
{
inline std::string GameHost; ///< empty when absent
inline int GamePort = 0;     ///< 0 when absent or not a number
inline bool AsPhone = false;

/// The first argument is the program itself.
void ParseCommandLineArguments(const std::vector<std::string> &arguments);
} // namespace CommandLineArgsHandler
