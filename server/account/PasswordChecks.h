#pragma once

#include <map>
#include <stdexcept>
#include <string>
#include <vector>

struct Player;

/// Compares passwords, and refuses further tries for some minutes after too many wrong ones.
class PasswordChecks
{
public:
    /// Its text is for whoever asks.
    struct TooMany : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    /// Throws TooMany. An account without a password has none that matches.
    bool Matches(const std::string &password, const Player &player);

private:
    /// The times of wrong tries, by the hash of the right password, so that a new password can be used at
    /// once.
    std::map<std::string, std::vector<double>> wrongTries;
};
