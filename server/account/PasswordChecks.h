#pragma once

#include <map>
#include <stdexcept>
#include <string>
#include <vector>

struct Player;

/// Compares passwords. After too many wrong attempts, it rejects all further ones for some minutes.
class PasswordChecks
{
public:
    /// Contains an error text for the player.
    struct TooManyAttempts : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    /// Throws TooManyAttempts after ten wrong passwords within ten minutes.
    bool Matches(const std::string &password, const Player &player);

private:
    /// Times of wrong attempts, by the hash of the account's password. A new password has another hash, so
    /// the player can use it immediately, even if the old one was blocked after too many attempts.
    std::map<std::string, std::vector<double>> wrongAttempts;
};
