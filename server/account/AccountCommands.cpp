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
    return player.Username + (player.IsVerified ? " has a full account" : " is a guest") +
           "\nPhone: " + orNone(player.Phone) + "\nCode: " + orNone(code) +
           "\nDevices: " + std::to_string(player.DeviceIds.size()) + "\nWants to be deleted: " +
           orNone(player.DeletionRequest.empty() ? "" : WriteJson(Json(player.DeletionRequest)));
}

std::string Change(Player &player, const std::string &what, std::istream &words)
{
    if (what == "age") {
        const int days = ReadBetween(words, 0, MaxDays);
        ReadEnd(words);
        player.Created = GameTime::Now() - std::chrono::days(days);
        return player.Username + " is " + std::to_string(days) + " days old, from his next sign-in on";
    }
    ReadEnd(words);
    if (what != "nophone")
        throw Bad();
    player.Phone.clear();
    return player.Username + " has no phone";
}
} // namespace

void AddAccountCommand(Console &console, const PhoneCodes &codes)
{
    console.Add("Account",
                {"account PLAYER [nophone|age DAYS]",
                 "tells his phone, code, devices and the like, removes the phone, or dates him back",
                 [&](std::istream &words) {
                     auto &player = console.ReadAnyPlayer(words);
                     if (AreOver(words))
                         return Describe(player, codes.CodeOf(player));
                     return Change(player, Read<std::string>(words), words);
                 }});
}
