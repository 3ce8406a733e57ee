#pragma once

#include <string>
#include <vector>

/// What the command line says about the game server: `-gameHost 10.0.0.5 -gamePort 7777`.
namespace CommandLineArgsHandler
{
inline std::string GameHost; ///< empty when absent
inline int GamePort = 0;     ///< 0 when absent or not a number

/// The first argument is the program itself.
void ParseCommandLineArguments(const std::vector<std::string> &arguments);
} // namespace CommandLineArgsHandler
