/*
 * Parses console words from a stream, each function consuming what it reads, so calls must follow
 * the order of the arguments. Malformed words throw `Invalid`, while well-formed words with an
 * unusable value mostly throw `std::invalid_argument` with a text.
 */
#include "server/console/Arguments.h"

#include <iomanip>

#include "base/Utf8.h"
#include "server/SampleData.h"

bool Arguments::IsAtEnd(std::istream &arguments)
{
    // Skipping whitespace first makes trailing spaces count as the end.
    return (arguments >> std::ws).eof();
}

void Arguments::ReadEnd(std::istream &arguments)
{
    if (!IsAtEnd(arguments))
        throw Invalid();
}

std::string Arguments::ReadName(std::istream &arguments)
{
    std::string name;
    // `std::quoted` reads `"Ann Lee"` as one name, and without an opening quote stops at the first
    // space.
    if (!(arguments >> std::quoted(name)))
        throw Invalid();
    return name;
}

bool Arguments::ReadSwitch(std::istream &arguments)
{
    return ReadChoice<bool>(arguments, {{"on", true}, {"off", false}});
}

int Arguments::ReadAmount(std::istream &arguments)
{
    const int amount = ReadOr(arguments, 1);
    if (amount < 1)
        throw Invalid();
    return amount;
}

int Arguments::ReadBetween(std::istream &arguments, int min, int max)
{
    const int number = Read<int>(arguments);
    if (number < min || number > max)
        throw std::invalid_argument(std::to_string(number) + " is not between " + std::to_string(min) +
                                    " and " + std::to_string(max));
    return number;
}

Skill Arguments::ReadSkill(std::istream &arguments)
{
    const auto word = Read<std::string>(arguments);
    // `None` is an enumerator too, but is refused as a skill.
    for (const auto &[name, value] : MembersOf<Skill>().All())
        if (Skill(value) != Skill::None && Utf8::Lowercase(name) == Utf8::Lowercase(word))
            return Skill(value);
    throw std::invalid_argument("There is no skill " + word);
}

const Item &Arguments::ReadItem(std::istream &arguments)
{
    return SampleData::ItemNamed(Read<std::string>(arguments));
}

std::string Arguments::ReadRest(std::istream &arguments)
{
    std::string rest;
    // Drops only the leading whitespace. The result is empty if nothing is left.
    std::getline(arguments >> std::ws, rest);
    return rest;
}
