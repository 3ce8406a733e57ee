#pragma once

#include <map>
#include <stdexcept>
#include <string>
#include <vector>

struct Player;

/// Compares passwords. After too many wrong ones, it rejects further attempts for some minutes.
class PasswordChecks
{
public:
    /// The text is shown to the player.
    struct TooMany : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    /// Throws TooMany. Returns false if the account has no password.
    bool Matches(const std::string &password, const Player &player);

private:
    /// The times of wrong attempts, by the hash of the right password, so that a new password can be used
    /// immediately.
    std::map<std::string, std::vector<double>> wrongTries;
};
