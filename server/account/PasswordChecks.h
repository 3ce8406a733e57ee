#pragma once

#include <stdexcept>
#include <string>

#include "server/RateLimit.h"

struct Player;

/// Works passwords out. That is slow on purpose, and everybody who plays waits meanwhile: so there is an end
/// to it, as there is to guessing. Whoever comes from a device on which he has played counts by himself, so
/// that nobody who tries elsewhere keeps him out.
class PasswordChecks
{
public:
    /// Its text is for whoever asks.
    struct TooMany : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    /// Throws TooMany.
    std::string Hash(const std::string &newPassword);
    /// Throws TooMany. An account without a password has none that matches.
    bool Matches(const std::string &password, const Player &player, const std::string &device = {});

private:
    /// Null for all strangers together.
    void CountWork(const Player *player);

    RateLimit<const Player *> work{10, 5};
    /// By the hash that they were compared with, so that a new password can be tried at once, and by device.
    RateLimit<std::pair<std::string, std::string>> wrongOnes{10, 10 * 60};
};
