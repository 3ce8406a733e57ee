#include "server/account/PasswordChecks.h"

#include "engine/Clock.h"
#include "server/Player.h"
#include "server/account/Password.h"

bool PasswordChecks::Matches(const std::string &password, const Player &player)
{
    constexpr double secondsUntilReset = 10 * 60;
    constexpr size_t maxWrongTries = 10;
    if (player.PasswordHash.empty())
        return false;
    auto &times = wrongAttempts[player.PasswordHash];
    std::erase_if(times, [](double time) { return time < Clock::Now() - secondsUntilReset; });
    if (times.size() >= maxWrongTries)
        throw TooManyAttempts(
            "Too many wrong passwords were tried. Please wait ten minutes, or choose a new one.");
    const bool matches = Password::Matches(password, player.PasswordHash);
    if (!matches)
        times.push_back(Clock::Now());
    return matches;
}
