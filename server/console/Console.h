#pragma once

#include "server/GameLink.h"
#include "server/console/Words.h"

/// What whoever runs the practice server can do to its players, one line at a time: `give Ann copper_ore 5`.
/// A player who is signed in is told of the change; any other finds it at his next sign-in.
class Console
{
public:
    struct Command {
        /// Its name first: `take PLAYER ITEM [AMOUNT]`.
        std::string Usage;
        std::string Purpose;
        /// Reads what follows the name with `Words` and answers what it did. Throws std::invalid_argument to
        /// say why not.
        std::function<std::string(std::istream &words)> Run;
    };

    Console(Players &players, GameLink &link);

    void Add(Command command) { commands.push_back(std::move(command)); }
    /// Answers what it did or why not, and with the list of commands when the line is none of them.
    std::string Run(const std::string &line);

private:
    struct Order;

    void AddOrder(const std::string &name, bool takesAmount, const std::string &purpose,
                  void (Console::*run)(const Order &));
    Order Read(bool takesAmount, std::istream &words);
    void Give(const Order &order);
    void GiveChest(const Order &order);
    template<class Message>
    void Take(const Order &order);

    Players &players;
    GameLink &link;
    std::vector<Command> commands;
};
