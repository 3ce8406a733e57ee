#pragma once

#include <map>
#include <string>

class WebApi;
struct Player;

/// Lets whoever has forgotten his password choose another. There is no post on this machine, so the link to
/// the page is written to the terminal, and not to the log, which ends up in a file.
class PasswordLinks
{
public:
    explicit PasswordLinks(WebApi &api);

    void Send(Player &player);

private:
    /// Answers what the page then says.
    std::string SetPassword(const std::string &code, const std::string &password);

    const WebApi &api;
    std::map<std::string, Player *> players; ///< by the code in the link, which is good once
};
