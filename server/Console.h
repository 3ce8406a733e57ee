#pragma once

#include "server/GameLink.h"

/// What whoever runs the practice server can do to its players, one line at a time: `give Ann copper_ore 5`.
/// A player who is signed in is told of the change; any other finds it at his next sign-in.
class Console
{
public:
    Console(Players &players, GameLink &link) : players(players), link(link) {}

    /// Answers what it did or why not, and with the list of commands when the line is none of them.
    std::string Run(const std::string &line);

private:
    struct Order;
    struct Command;
    static const std::vector<Command> commands;

    Order Read(const Command &command, std::istream &words);
    void Give(const Order &order);
    void GiveChest(const Order &order);
    template<class Message>
    void Take(const Order &order);
    void Tell(const Player &player, const AnyMessage auto &message);

    Players &players;
    GameLink &link;
};
