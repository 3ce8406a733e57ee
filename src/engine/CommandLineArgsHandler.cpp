/*
 * Stores the server address and layout option from the command line in the namespace's variables,
 * which keep their values where an option is absent.
 */
#include "engine/CommandLineArgsHandler.h"

#include <algorithm>
#include <charconv>

#include "base/Log.h"

namespace
{
void ReadPort(const std::string &text)
{
    // Parses into a local variable, so text such as "7777x" leaves `GamePort` unchanged.
    int port = 0;
    const auto end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, port);
    if (error == std::errc() && stop == end)
        CommandLineArgsHandler::GamePort = port;
}
} // namespace

void CommandLineArgsHandler::ParseCommandLineArguments(const std::vector<std::string> &arguments)
{
    UsePhoneLayout = std::ranges::find(arguments, "-phone") != arguments.end();
    // Stops before the last argument, because an option there has no value.
    for (size_t i = 0; i + 1 < arguments.size(); ++i) {
        if (arguments[i] == "-gameHost")
            GameHost = arguments[i + 1];
        else if (arguments[i] == "-gamePort")
            ReadPort(arguments[i + 1]);
    }
    Log::Info("Game Host: " + GameHost);
    Log::Info("Game Port: " + std::to_string(GamePort));
}
