#include "server/account/PasswordChecks.h"

#include "server/Player.h"
#include "server/account/Password.h"

void PasswordChecks::CountWork(const Player *player)
{
    if (work.IsReached(player))
        throw TooMany("Very many passwords are being tried just now. Please try again in some seconds.");
    work.Count(player);
}

std::string PasswordChecks::Hash(const std::string &newPassword)
{
    CountWork(nullptr);
    return Password::Hash(newPassword);
}

bool PasswordChecks::Matches(const std::string &password, const Player &player, const std::string &device)
{
    if (player.PasswordHash.empty())
        return false;
    const bool isHisDevice = std::ranges::count(player.DeviceIds, device) > 0;
    const std::pair guess(player.PasswordHash, isHisDevice ? device : "");
    if (wrongOnes.IsReached(guess))
        throw TooMany("Too many wrong passwords were tried. Please wait ten minutes, or choose a new one.");
    CountWork(isHisDevice ? &player : nullptr);
    const bool matches = Password::Matches(password, player.PasswordHash);
    if (!matches)
        wrongOnes.Count(guess);
    return matches;
}
