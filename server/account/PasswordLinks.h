#pragma once

#include <map>
#include <string>

#include "base/DateTime.h"
#include "server/RateLimit.h"

class Players;
class WebApi;
struct Player;

/// Lets whoever has forgotten his password choose another. There is no post on this machine, so the link to
/// the page is written to the terminal, and not to the log, which ends up in a file.
class PasswordLinks
{
public:
    PasswordLinks(Players &players, WebApi &api);

    /// False where he has been sent several just now: anybody can ask for them.
    bool Send(Player &player);

private:
    struct Link {
        Player *For;
        DateTime End;
    };

    /// Answers what the page then says.
    std::string SetPassword(Player &player, const std::string &password);

    Players &players;
    const WebApi &api;
    /// By the code in them. All that a player has are good for a while, until he uses one.
    std::map<std::string, Link> links;
    RateLimit<const Player *> mails{3, 10 * 60}; ///< each link is good for longer
};
