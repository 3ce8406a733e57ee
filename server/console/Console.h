#pragma once

#include "server/GameServer.h"
#include "server/console/Arguments.h"

/// The commands with which the operator of the server changes its players, such as `give Ann copper_ore 5`.
/// Players who are signed in are notified of the change. Others see it at their next sign-in.
class Console
{
public:
    struct Command {
        /// Begins with the name: `take PLAYER ITEM [AMOUNT]`.
        std::string Usage;
        std::string Purpose;
        /// Runs the command, and returns the text to print. Reads the words after the command's name with the
        /// functions in the namespace `Arguments`. Throws std::invalid_argument with an error text.
        std::function<std::string(std::istream &arguments)> Run;
    };

    Console(Players &players, GameServer &gameServer);

    /// Adds a command, which the help lists under `feature`, such as "Clans". Throws std::logic_error if the
    /// name is taken.
    void Add(const std::string &feature, Command command);
    /// Returns the command's result, or an error text.
    std::string Run(const std::string &line);

    /// Reads a player's name. `me` stands for the connected player or, if nobody is connected, for the last
    /// one. Throws std::invalid_argument if there is no such player. Also throws while the player chooses a
    /// game mode, because the client cannot apply changes yet.
    Player &ReadPlayer(std::istream &arguments);
    /// Reads a player's name. Unlike `ReadPlayer`, also accepts a player who is still choosing a game mode.
    /// Use this only for commands that change nothing on the client, because it cannot apply changes at that
    /// time.
    Player &ReadAnyPlayer(std::istream &arguments);

private:
    struct ItemArguments;

    const Command *Find(const std::string &name) const;
    std::string Help(const std::string &word) const;
    Player &FindMe();

    void AddItemCommand(const std::string &name, bool hasAmount, const std::string &purpose,
                        void (Console::*run)(const ItemArguments &));
    ItemArguments Read(bool hasAmount, std::istream &arguments);
    void Give(const ItemArguments &parsed);
    void GiveChest(const ItemArguments &parsed);
    template<class Message>
    void Take(const ItemArguments &parsed);

    Players &players;
    GameServer &gameServer;
    OrderedMap<std::string, std::vector<Command>> features;
};
