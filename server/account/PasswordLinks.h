#pragma once

#include <map>
#include <string>

class Players;
class WebApi;
struct Player;

/// Lets whoever has forgotten his password choose another. There is no post on this machine, so the link to
/// the page is written to the terminal, and not to the log, which ends up in a file.
class PasswordLinks
{
public:
    PasswordLinks(Players &players, WebApi &api);

    void Send(Player &player);

private:
    /// Answers what the page then says.
    std::string SetPassword(Player &player, const std::string &password);

    Players &players;
    const WebApi &api;
    /// By the code in the link. All that a player has are good until he uses one.
    std::map<std::string, Player *> links;
};
