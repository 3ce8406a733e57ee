#pragma once

#include <map>
#include <string>

#include "base/DateTime.h"

class Players;
class WebApi;
struct Player;

/// Lets players choose a new password on a web page. The server sends no e-mail, so it prints the link to the
/// terminal. The link is not logged, because the log is saved to a file.
class PasswordReset
{
public:
    PasswordReset(Players &players, WebApi &api);

    void Send(Player &player);

private:
    struct Link {
        Player *Recipient;
        DateTime End;
    };

    /// Sets the password if it is acceptable. Returns the content of the resulting web page.
    std::string SetPassword(Player &player, const std::string &password);

    Players &players;
    const WebApi &api;
    /// Valid links, by the code in their URL. When a player sets a new password, all links of that player
    /// become invalid.
    std::map<std::string, Link> links;
};
