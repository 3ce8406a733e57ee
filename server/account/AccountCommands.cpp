#include "server/account/AccountCommands.h"

#include "base/Json.h"
#include "engine/GameTime.h"

using namespace Arguments;

namespace
{
constexpr int MaxDays = 10'000;

std::string Describe(const Player &player, const std::string &code)
{
    const auto orNone = [](const std::string &text) { return text.empty() ? "none" : text; };
    return player.Username + (player.IsVerified ? " is registered" : " is a guest") +
           "\nPhone: " + orNone(player.Phone) + "\nCode: " + orNone(code) +
           "\nDevices: " + std::to_string(player.DeviceIds.size()) + "\nReason for requested deletion: " +
           orNone(player.DeletionRequest.empty() ? "" : WriteJson(Json(player.DeletionRequest)));
}

std::string Change(Player &player, const std::string &what, std::istream &arguments)
{
    if (what == "age") {
        const int days = ReadBetween(arguments, 0, MaxDays);
        ReadEnd(arguments);
        player.Created = GameTime::Now() - std::chrono::days(days);
        return player.Username + "'s account is " + std::to_string(days) +
               " days old, from the next sign-in on";
    }
    ReadEnd(arguments);
    if (what != "nophone")
        throw Invalid();
    player.Phone.clear();
    return player.Username + " has no phone number";
}
} // namespace

void AddAccountCommand(Console &console, const PhoneCodes &codes)
{
    console.Add("Account",
                {"account PLAYER [nophone|age DAYS]",
                 "shows the account and its phone code, removes the phone number, or sets the account's age",
                 [&](std::istream &arguments) {
                     auto &player = console.ReadAnyPlayer(arguments);
                     if (IsAtEnd(arguments))
                         return Describe(player, codes.CodeOf(player));
                     return Change(player, Read<std::string>(arguments), arguments);
                 }});
}
