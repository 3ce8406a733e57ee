#include "server/console/Console.h"

#include <algorithm>
#include <sstream>

#include "messages/ItemMessages.h"

struct Console::Order {
    Player &player;
    const Item &item;
    int amount;
};

namespace
{
void AddOrFail(Player &player, const Item &item, int amount)
{
    if (!player.AddItem(item.ItemId, amount))
        throw std::invalid_argument(player.Username + " has no room for that");
}
} // namespace

Console::Console(Players &players, GameLink &link) : players(players), link(link)
{
    AddOrder("give", true, "a gift of items or gold", &Console::Give);
    AddOrder("chest", false, "a rare drop", &Console::GiveChest);
    AddOrder("take", true, "takes items or gold away, as a moderator would",
             &Console::Take<InformClientRemovedItemMessage>);
    AddOrder("use", true, "uses them up, as the game would", &Console::Take<RemoveItemMessage>);
}

std::string Console::Run(const std::string &line)
{
    std::istringstream words(line);
    std::string name;
    words >> name;
    const auto command = std::ranges::find_if(
        commands, [&](const Command &known) { return known.Usage.substr(0, known.Usage.find(' ')) == name; });
    if (command == commands.end()) {
        std::string help = "An ITEM is a name or an id: copper_ore, gold, 19.";
        for (const auto &known : commands)
            help += "\n  " + known.Usage + ": " + known.Purpose;
        return help;
    }
    try {
        return command->Run(words);
    } catch (const Words::Bad &) {
        return "Write: " + command->Usage;
    } catch (const std::invalid_argument &refusal) {
        return refusal.what();
    }
}

void Console::AddOrder(const std::string &name, bool takesAmount, const std::string &purpose,
                       void (Console::*run)(const Order &))
{
    Add({name + (takesAmount ? " PLAYER ITEM [AMOUNT]" : " PLAYER ITEM"), purpose, [=, this](auto &words) {
             const auto order = Read(takesAmount, words);
             (this->*run)(order);
             return order.player.Username + " has " +
                    std::to_string(order.player.GetItemAmount(order.item.ItemId)) + ' ' + order.item.Name;
         }});
}

Console::Order Console::Read(bool takesAmount, std::istream &words)
{
    const auto username = Words::Read<std::string>(words);
    const auto &item = Words::ReadItem(words);
    const int amount = takesAmount ? Words::ReadAmount(words) : 1;
    Words::ReadEnd(words);
    auto *player = players.Find(username);
    if (!player)
        throw std::invalid_argument("There is no player " + username);
    return {*player, item, amount};
}

void Console::Give(const Order &order)
{
    AddOrFail(order.player, order.item, order.amount);
    link.Tell(order.player,
              InformClientAddedItemMessage{.ItemId = order.item.ItemId, .ItemAmount = order.amount});
}

void Console::GiveChest(const Order &order)
{
    AddOrFail(order.player, order.item, 1);
    link.Tell(order.player, ReceiveChestMessage{.ChestItemId = order.item.ItemId});
}

template<class Message>
void Console::Take(const Order &order)
{
    if (order.player.GetItemAmount(order.item.ItemId) < order.amount)
        throw std::invalid_argument(order.player.Username + " does not have that many");
    order.player.RemoveItem(order.item.ItemId, order.amount);
    link.Tell(order.player, Message{.ItemId = order.item.ItemId, .ItemAmount = order.amount});
}
