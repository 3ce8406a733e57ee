#pragma once

#include <istream>
#include <map>
#include <sstream>
#include <string>

#include "data/Enums.h"

struct Item;

/// Reads the arguments of a console command, one word after another. Throws `Arguments::Invalid` if a word is
/// not valid. The console then prints the command's usage.
namespace Arguments
{
struct Invalid {
};

bool IsAtEnd(std::istream &arguments);
/// Throws if there are more arguments, so that a command does nothing if it was not understood completely.
void ReadEnd(std::istream &arguments);

/// Reads a text or a number. Throws for a word like "5m" if a number is expected.
template<class T>
T Read(std::istream &arguments)
{
    T value;
    if (!(arguments >> value) || !(arguments.eof() || std::isspace(arguments.peek())))
        throw Invalid();
    return value;
}

/// Returns `defaultValue` if there are no more arguments.
template<class T>
T ReadOr(std::istream &arguments, T defaultValue)
{
    return IsAtEnd(arguments) ? defaultValue : Read<T>(arguments);
}

/// Reads the name or the number of an enumerator.
template<class Enum>
Enum ReadEnum(std::istream &arguments)
{
    std::istringstream word(Read<std::string>(arguments));
    const auto named = EnumFromName<Enum>(word.str());
    return named ? *named : Enum(Read<int>(word));
}

template<class T>
T ReadChoice(std::istream &arguments, const std::map<std::string, T> &choices)
{
    const auto choice = choices.find(Read<std::string>(arguments));
    if (choice == choices.end())
        throw Invalid();
    return choice->second;
}

/// Reads one word, or several in double quotes.
std::string ReadName(std::istream &arguments);
/// Reads `on` or `off`.
bool ReadSwitch(std::istream &arguments);
/// Reads a number of at least 1. Returns 1 if it is omitted.
int ReadAmount(std::istream &arguments);
/// Throws std::invalid_argument if the number is outside of the limits.
int ReadBetween(std::istream &arguments, int min, int max);
/// Ignores letter case. Throws std::invalid_argument if there is no such skill.
Skill ReadSkill(std::istream &arguments);
/// Reads the name or the ID of an item. Throws std::invalid_argument if there is none.
const Item &ReadItem(std::istream &arguments);
/// Returns the rest of the line, including spaces.
std::string ReadRest(std::istream &arguments);
} // namespace Arguments
