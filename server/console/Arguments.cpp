#include "server/console/Arguments.h"

#include <iomanip>

#include "base/Utf8.h"
#include "server/SampleData.h"

bool Arguments::AreOver(std::istream &words)
{
    return (words >> std::ws).eof();
}

void Arguments::ReadEnd(std::istream &words)
{
    if (!AreOver(words))
        throw Bad();
}

std::string Arguments::ReadName(std::istream &words)
{
    std::string name;
    if (!(words >> std::quoted(name)))
        throw Bad();
    return name;
}

bool Arguments::ReadSwitch(std::istream &words)
{
    return ReadChoice<bool>(words, {{"on", true}, {"off", false}});
}

int Arguments::ReadAmount(std::istream &words)
{
    const int amount = ReadOr(words, 1);
    if (amount < 1)
        throw Bad();
    return amount;
}

int Arguments::ReadBetween(std::istream &words, int min, int max)
{
    const int number = Read<int>(words);
    if (number < min || number > max)
        throw std::invalid_argument(std::to_string(number) + " is not between " + std::to_string(min) +
                                    " and " + std::to_string(max));
    return number;
}

Skill Arguments::ReadSkill(std::istream &words)
{
    const auto word = Read<std::string>(words);
    for (const auto &[name, value] : MembersOf<Skill>().All())
        if (Skill(value) != Skill::None && Utf8::Lowercase(name) == Utf8::Lowercase(word))
            return Skill(value);
    throw std::invalid_argument("There is no skill " + word);
}

const Item &Arguments::ReadItem(std::istream &words)
{
    return SampleData::ItemNamed(Read<std::string>(words));
}

std::string Arguments::ReadRest(std::istream &words)
{
    std::string rest;
    std::getline(words >> std::ws, rest);
    return rest;
}
