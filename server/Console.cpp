#include "server/Console.h"

#include <algorithm>
#include <sstream>

#include "messages/ItemMessages.h"

struct Console::Order {
    Player &player;
    const Item &item;
    int amount;
};

struct Console::Command {
    std::string name;
    bool takesAmount;
    std::string purpose;
    void (Console::*run)(const Order &);

    std::string Usage() const { return name + (takesAmount ? " PLAYER ITEM [AMOUNT]" : " PLAYER ITEM"); }
};

namespace
{
const Item &FindItem(const std::string &nameOrId)
{
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (item->Name == nameOrId || std::to_string(id) == nameOrId)
            return *item;
    throw std::invalid_argument("There is no item " + nameOrId);
}

void AddOrFail(Player &player, const Item &item, int amount)
{
    if (!player.AddItem(item.ItemId, amount))
        throw std::invalid_argument(player.Username + " has no room for that");
}
} // namespace

const std::vector<Console::Command> Console::commands = {
    {"give", true, "a gift of items or gold", &Console::Give},
    {"chest", false, "a rare drop", &Console::GiveChest},
    {"take", true, "takes items or gold away, as a moderator would",
     &Console::Take<InformClientRemovedItemMessage>},
    {"use", true, "uses them up, as the game would", &Console::Take<RemoveItemMessage>},
};

std::string Console::Run(const std::string &line)
{
    std::istringstream words(line);
    std::string name;
    words >> name;
    const auto command = std::ranges::find(commands, name, &Command::name);
    if (command == commands.end()) {
        std::string help = "An ITEM is a name or an id: copper_ore, gold, 19.";
        for (const auto &known : commands)
            help += "\n  " + known.Usage() + ": " + known.purpose;
        return help;
    }
    try {
        const auto order = Read(*command, words);
        (this->*command->run)(order);
        players.Changed();
        return order.player.Username + " has " +
               std::to_string(order.player.GetItemAmount(order.item.ItemId)) + ' ' + order.item.Name;
    } catch (const std::invalid_argument &refusal) {
        return refusal.what();
    }
}

Console::Order Console::Read(const Command &command, std::istream &words)
{
    std::string username, item, rest;
    int amount = 1;
    words >> username >> item;
    const bool amountIsGood =
        !command.takesAmount || (words >> std::ws).eof() || (words >> amount && amount > 0);
    if (item.empty() || !amountIsGood || words >> rest)
        throw std::invalid_argument("Write: " + command.Usage());
    auto *player = players.Find(username);
    if (!player)
        throw std::invalid_argument("There is no player " + username);
    return {*player, FindItem(item), amount};
}

void Console::Give(const Order &order)
{
    AddOrFail(order.player, order.item, order.amount);
    Tell(order.player, InformClientAddedItemMessage{.ItemId = order.item.ItemId, .ItemAmount = order.amount});
}

void Console::GiveChest(const Order &order)
{
    AddOrFail(order.player, order.item, 1);
    Tell(order.player, ReceiveChestMessage{.ChestItemId = order.item.ItemId});
}

template<class Message>
void Console::Take(const Order &order)
{
    if (order.player.GetItemAmount(order.item.ItemId) < order.amount)
        throw std::invalid_argument(order.player.Username + " does not have that many");
    order.player.RemoveItem(order.item.ItemId, order.amount);
    Tell(order.player, Message{.ItemId = order.item.ItemId, .ItemAmount = order.amount});
}

void Console::Tell(const Player &player, const AnyMessage auto &message)
{
    if (const auto *session = link.Find(player))
        link.Send(*session, message);
}
