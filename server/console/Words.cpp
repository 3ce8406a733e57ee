#include "server/console/Words.h"

#include "data/items/ItemDatabase.h"

bool Words::AreOver(std::istream &words)
{
    return (words >> std::ws).eof();
}

void Words::ReadEnd(std::istream &words)
{
    if (!AreOver(words))
        throw Bad();
}

bool Words::ReadSwitch(std::istream &words)
{
    return ReadChoice<bool>(words, {{"on", true}, {"off", false}});
}

int Words::ReadAmount(std::istream &words)
{
    const int amount = ReadOr(words, 1);
    if (amount < 1)
        throw Bad();
    return amount;
}

const Item &Words::ReadItem(std::istream &words)
{
    const auto nameOrId = Read<std::string>(words);
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (item->Name == nameOrId || std::to_string(id) == nameOrId)
            return *item;
    throw std::invalid_argument("There is no item " + nameOrId);
}

std::string Words::ReadRest(std::istream &words)
{
    std::string rest;
    std::getline(words >> std::ws, rest);
    return rest;
}
