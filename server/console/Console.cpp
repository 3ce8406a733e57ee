/*
 * Turns a typed line into a call of a registered command and returns the text to print. `Run`
 * looks up the first word with `Find` and hands the remaining stream to the command, which reads
 * its own arguments. Commands are stored by feature, and other classes can register more through
 * `Add`. The item commands share one path: `AddItemCommand` wraps a method so that `Read` parses
 * everything before the method changes the player and notifies the client. Errors travel as
 * exceptions and become text in `Run`.
 */
#include "server/console/Console.h"

#include <algorithm>
#include <sstream>

#include "base/Utf8.h"
#include "messages/ItemMessages.h"

// The parsed arguments of one item command. The player and item are references, so it is meant for
// use during that command and not for keeping.
struct Console::ItemArguments {
    Player &player;
    const Item &item;
    int amount;
};

namespace
{
// `take PLAYER ITEM [AMOUNT]` gives `take`. A usage without a space is the name as a whole,
// because `substr` then gets `npos`.
std::string NameOf(const Console::Command &command)
{
    return command.Usage.substr(0, command.Usage.find(' '));
}

// An empty word is found in every text, which is why `help` alone lists all commands.
bool Mentions(const std::string &text, const std::string &word)
{
    return Utf8::Lowercase(text).find(Utf8::Lowercase(word)) != std::string::npos;
}

void AddOrFail(Player &player, const Item &item, int amount)
{
    // The exception leaves the calling command before it notifies the client, so no client hears
    // of items that were refused.
    if (!player.AddItem(item.ItemId, amount))
        throw std::invalid_argument(player.Username + " has no room for that");
}
} // namespace

Console::Console(Players &players, GameServer &gameServer) : players(players), gameServer(gameServer)
{
    Add("Help", {"help [WORD]", "lists all commands, or those that contain the word",
                 [this](auto &arguments) { return Help(Arguments::ReadRest(arguments)); }});
    AddItemCommand("give", true, "gives the player items or gold", &Console::Give);
    AddItemCommand("chest", false, "gives the player an item as a rare drop", &Console::GiveChest);
    // This command and `use` change the inventory in the same way and differ only in the message
    // the client gets.
    AddItemCommand("take", true, "removes items or gold, and notifies the player",
                   &Console::Take<InformClientRemovedItemMessage>);
    AddItemCommand("use", true, "removes items or gold, as if the player had used them",
                   &Console::Take<RemoveItemMessage>);
}

void Console::Add(const std::string &feature, Command command)
{
    // Names must be unique across all features, because `Find` searches them together and returns
    // the first match.
    if (Find(NameOf(command)))
        throw std::logic_error("The console has a command called " + NameOf(command) + " already");
    if (!features.Contains(feature))
        features.Add(feature, {});
    features.At(feature).push_back(std::move(command));
}

// The comparison is case-sensitive. The result points into a vector in `features`, so it must not
// be kept while commands are added.
const Console::Command *Console::Find(const std::string &name) const
{
    for (const auto &[feature, commands] : features)
        if (const auto found = std::ranges::find(commands, name, NameOf); found != commands.end())
            return &*found;
    return nullptr;
}

std::string Console::Run(const std::string &line)
{
    std::istringstream arguments(line);
    // An empty line runs `help`.
    const auto name = Arguments::ReadOr<std::string>(arguments, "help");
    const auto *command = Find(name);
    if (!command)
        return "There is no command " + name + ". Type help, or help WORD.";
    // Raised for each command that was found, before it runs and regardless of whether it then
    // fails or changes anything.
    gameServer.OnChangeToSave();
    // `Invalid` carries no text, so the usage is shown for it, while `std::invalid_argument`
    // brings its own. Exceptions of other types pass through to the caller.
    try {
        return command->Run(arguments);
    } catch (const Arguments::Invalid &) {
        return "Usage: " + command->Usage;
    } catch (const std::invalid_argument &error) {
        return error.what();
    }
}

std::string Console::Help(const std::string &word) const
{
    std::string help;
    // The feature's name is searched along with each line, so `help items` lists every item
    // command even where the line lacks that word.
    for (const auto &[feature, commands] : features) {
        std::string commandList;
        for (const auto &command : commands)
            if (const auto line = "  " + command.Usage + ": " + command.Purpose + '\n';
                Mentions(feature + line, word))
                commandList += line;
        if (!commandList.empty())
            help += feature + '\n' + commandList;
    }
    if (help.empty())
        return "No command contains " + word;
    return help + "PLAYER is a player's name, in \"quotes\" if it contains spaces, or me.\n"
                  "BOT is the name of a bot, such as Signe.\n"
                  "ITEM is an item's name or ID, such as copper_ore, gold or 19.";
}

Player &Console::ReadPlayer(std::istream &arguments)
{
    auto &player = ReadAnyPlayer(arguments);
    // Applies only while the player has a session. An offline player without a game mode is
    // accepted, since no client has to apply the change.
    if (player.GameMode == GameMode::NotSelected && gameServer.Find(player))
        throw std::invalid_argument(player.Username + " must choose a game mode first");
    return player;
}

Player &Console::ReadAnyPlayer(std::istream &arguments)
{
    const auto name = Arguments::ReadName(arguments);
    if (name == "me")
        return FindMe();
    if (auto *player = players.Find(name))
        return *player;
    throw std::invalid_argument("There is no player " + name);
}

Player &Console::FindMe()
{
    // Bots are left out, so `me` still works if one person and several bots are signed in.
    const auto connected = gameServer.SignedInExceptBots();
    if (connected.size() > 1)
        throw std::invalid_argument("Several players are signed in. Use a name instead of me");
    if (connected.size() == 1)
        return *connected.front();
    // Pairs compare `HasPlayed` first and `false` is less than `true`, so anyone who has played
    // beats anyone who has not, whatever their `LastSeen`. Among those who have played, the latest
    // wins.
    const auto last = std::ranges::max_element(
        players.All(), {}, [](const Player &player) { return std::pair(player.HasPlayed, player.LastSeen); });
    // If nobody has played, the maximum is still some player, so the flag has to be checked as
    // well as the end.
    if (last == players.All().end() || !last->HasPlayed)
        throw std::invalid_argument("No player has signed in yet");
    return *players.Find(last->Username);
}

void Console::AddItemCommand(const std::string &name, bool hasAmount, const std::string &purpose,
                             void (Console::*run)(const ItemArguments &))
{
    // The lambda outlives this call, so it copies `hasAmount` and `run`. It also keeps `this`, so
    // the console must stay at its address.
    Add("Items",
        {name + (hasAmount ? " PLAYER ITEM [AMOUNT]" : " PLAYER ITEM"), purpose, [=, this](auto &arguments) {
             const auto parsed = Read(hasAmount, arguments);
             (this->*run)(parsed);
             // The amount is read after the change: with 3 pieces, giving 5 reports 8.
             return parsed.player.Username + " has " +
                    std::to_string(parsed.player.GetItemAmount(parsed.item.ItemId)) + ' ' + parsed.item.Name;
         }});
}

Console::ItemArguments Console::Read(bool hasAmount, std::istream &arguments)
{
    auto &player = ReadPlayer(arguments);
    const auto &item = Arguments::ReadItem(arguments);
    const int amount = hasAmount ? Arguments::ReadAmount(arguments) : 1;
    // Without this check, `chest Ann copper_ore 5` would silently ignore the 5. Now it prints the
    // usage, before anything was changed.
    Arguments::ReadEnd(arguments);
    return {player, item, amount};
}

void Console::Give(const ItemArguments &parsed)
{
    AddOrFail(parsed.player, parsed.item, parsed.amount);
    gameServer.Notify(parsed.player, InformClientAddedItemMessage{.ItemId = parsed.item.ItemId,
                                                                  .ItemAmount = parsed.amount});
}

void Console::GiveChest(const ItemArguments &parsed)
{
    AddOrFail(parsed.player, parsed.item, 1);
    gameServer.Notify(parsed.player, ReceiveChestMessage{.ChestItemId = parsed.item.ItemId});
}

template<class Message>
void Console::Take(const ItemArguments &parsed)
{
    // Checked up front so that a request for 5 pieces from a player with 3 removes nothing,
    // instead of a part.
    if (parsed.player.GetItemAmount(parsed.item.ItemId) < parsed.amount)
        throw std::invalid_argument(parsed.player.Username + " does not have that many");
    parsed.player.RemoveItem(parsed.item.ItemId, parsed.amount);
    gameServer.Notify(parsed.player, Message{.ItemId = parsed.item.ItemId, .ItemAmount = parsed.amount});
}
