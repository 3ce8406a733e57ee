#pragma once

#include "server/GameServer.h"
#include "server/console/Arguments.h"

/// What whoever runs the practice server can do to its players, one line at a time: `give Ann copper_ore 5`.
/// A player who is signed in is told of the change; any other finds it at his next sign-in.
class Console
{
public:
    struct Command {
        /// Its name first: `take PLAYER ITEM [AMOUNT]`.
        std::string Usage;
        std::string Purpose;
        /// Reads what follows the name with `Arguments` and answers what it did. Throws std::invalid_argument
        /// to say why not.
        std::function<std::string(std::istream &words)> Run;
    };

    Console(Players &players, GameServer &gameServer);

    /// The help lists it under that feature: "Clans". Throws std::logic_error when its name is taken.
    void Add(const std::string &feature, Command command);
    /// Answers what it did or why not.
    std::string Run(const std::string &line);

    /// The player whom the next word names. `me` is the one who plays, or did last. Throws
    /// std::invalid_argument when there is none, and while he chooses his mode: his client has its snapshot
    /// then, but no game yet that could take note of a change.
    Player &ReadPlayer(std::istream &words);
    /// Also one who chooses his mode, for a command that changes nothing of his.
    Player &ReadAnyPlayer(std::istream &words);

private:
    struct Order;

    const Command *Find(const std::string &name) const;
    std::string Help(const std::string &word) const;
    Player &FindMe();

    void AddOrder(const std::string &name, bool takesAmount, const std::string &purpose,
                  void (Console::*run)(const Order &));
    Order Read(bool takesAmount, std::istream &words);
    void Give(const Order &order);
    void GiveChest(const Order &order);
    template<class Message>
    void Take(const Order &order);

    Players &players;
    GameServer &gameServer;
    OrderedMap<std::string, std::vector<Command>> features;
};
