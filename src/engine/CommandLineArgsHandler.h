#pragma once

#include <string>
#include <vector>

/// The command line options: the game server's address, `-gameHost 10.0.0.5 -gamePort 7777`, and `-phone` for
/// the phone layout.
namespace CommandLineArgsHandler
{
inline std::string GameHost; ///< empty if not given
inline int GamePort = 0;     ///< 0 if not given or not a number
inline bool UsePhoneLayout = false;

/// Parses the arguments of main(), of which the first is the program's name.
void ParseCommandLineArguments(const std::vector<std::string> &arguments);
} // namespace CommandLineArgsHandler
