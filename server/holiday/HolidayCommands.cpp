#include "server/holiday/HolidayCommands.h"

#include <limits>

#include "data/holiday/HolidayEventDatabase.h"
#include "messages/HolidayMessages.h"

using namespace Arguments;

namespace
{
constexpr int MaxCurrency = std::numeric_limits<int>::max();

std::string Report(HolidayFund &fund)
{
    return "The supply is " + std::to_string(std::int64_t(fund.Supply()));
}

std::string GiveCurrency(HolidayFund &fund, Player &player, std::istream &arguments)
{
    const int amount = ReadAmount(arguments);
    ReadEnd(arguments);
    if (!fund.GiveCurrency(player, amount))
        throw std::invalid_argument("It does not fit into the inventory, or no event is running");
    return player.Username + " has received " + std::to_string(amount);
}

/// Gives the bot some of the holiday event's currency, and makes the bot donate it.
std::string Donate(Bot &bot, std::istream &arguments)
{
    const int amount = ReadBetween(arguments, 1, MaxCurrency);
    ReadEnd(arguments);
    const auto *info = HolidayEventDatabase::TryGetActiveHolidayEventInfo();
    if (!info || !bot.Player.AddItem(info->CurrencyItemId, amount))
        throw std::invalid_argument("It does not fit into the inventory, or no event is running");
    return bot.Execute(DonateCurrencyToHolidayEventMessage{.Amount = amount});
}
} // namespace

void AddHolidayCommands(Console &console, HolidayFund &fund, Bots &bots)
{
    const auto add = [&](const char *usage, const char *purpose, auto run) {
        console.Add("Holidays", {usage, purpose, run});
    };
    add("holiday-drop PLAYER [AMOUNT]", "gives the player some of the event's currency",
        [&](auto &arguments) { return GiveCurrency(fund, console.ReadPlayer(arguments), arguments); });
    add("holiday-supply AMOUNT", "sets the common supply of donated currency", [&](auto &arguments) {
        const int supply = ReadBetween(arguments, 0, MaxCurrency);
        ReadEnd(arguments);
        fund.SetSupply(supply);
        return Report(fund);
    });
    add("holiday-hour", "subtracts the consumption of one hour from the supply", [&](auto &arguments) {
        ReadEnd(arguments);
        fund.DrainOnce();
        return Report(fund);
    });
    add("holiday-donate BOT AMOUNT", "gives the bot some currency, and donates it to the event",
        [&](auto &arguments) { return Donate(bots.Read(arguments), arguments); });
}
