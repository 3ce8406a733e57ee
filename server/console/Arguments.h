#pragma once

#include <istream>
#include <map>
#include <sstream>
#include <string>

#include "data/Enums.h"

struct Item;

/// Reads the words behind a command's name, one after the other. Words that do not fit throw
/// `Arguments::Bad`, and the console answers with the command's usage.
namespace Arguments
{
struct Bad {
};

bool AreOver(std::istream &words);
/// For a command that must do nothing when more was typed than it understands.
void ReadEnd(std::istream &words);

/// A text or a number: "5m" is no number.
template<class T>
T Read(std::istream &words)
{
    T value;
    if (!(words >> value) || !(words.eof() || std::isspace(words.peek())))
        throw Bad();
    return value;
}

/// For a last word that may be left out.
template<class T>
T ReadOr(std::istream &words, T otherwise)
{
    return AreOver(words) ? otherwise : Read<T>(words);
}

/// By its name, or by any number.
template<class Enum>
Enum ReadMember(std::istream &words)
{
    std::istringstream word(Read<std::string>(words));
    const auto named = EnumFromName<Enum>(word.str());
    return named ? *named : Enum(Read<int>(word));
}

template<class T>
T ReadChoice(std::istream &words, const std::map<std::string, T> &choices)
{
    const auto choice = choices.find(Read<std::string>(words));
    if (choice == choices.end())
        throw Bad();
    return choice->second;
}

/// One word, or several in double quotes.
std::string ReadName(std::istream &words);
/// `on` or `off`.
bool ReadSwitch(std::istream &words);
/// At least 1, and 1 when it is left out.
int ReadAmount(std::istream &words);
/// Throws std::invalid_argument, which names the limits, for a number beyond them.
int ReadBetween(std::istream &words, int least, int most);
/// In any letter case. Throws std::invalid_argument when there is none.
Skill ReadSkill(std::istream &words);
/// By its name or id. Throws std::invalid_argument when there is none.
const Item &ReadItem(std::istream &words);
/// All that is left of the line, blanks included.
std::string ReadRest(std::istream &words);
} // namespace Arguments
