#pragma once

#include <map>
#include <string>

#include "base/DateTime.h"

class Players;
class WebApi;
struct Player;

/// Lets players choose a new password. The practice server sends no e-mail, so it writes the link to the
/// terminal. The link does not go to the log, because that is saved to a file.
class PasswordReset
{
public:
    PasswordReset(Players &players, WebApi &api);

    void Send(Player &player);

private:
    struct Link {
        Player *For;
        DateTime End;
    };

    /// Returns the content of the resulting web page.
    std::string SetPassword(Player &player, const std::string &password);

    Players &players;
    const WebApi &api;
    /// Valid links, by the code in their URL. When a player sets a new password, all links of that player
    /// become invalid.
    std::map<std::string, Link> links;
};
