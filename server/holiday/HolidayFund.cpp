#include "server/holiday/HolidayFund.h"

#include <algorithm>

#include "base/MapValues.h"
#include "data/holiday/HolidayEventRules.h"
#include "data/items/ItemUse.h"
#include "engine/GameTime.h"
#include "messages/HolidayMessages.h"
#include "server/items/ItemUseRequests.h"

using HolidayEventDatabase::TryGetActiveHolidayEventInfo;
using HolidayEventRules::FindActiveEvent;
using HolidayEventRules::GetStartOfHour;

COMPLETE_RECORD(HolidayRecords, Supply, DrainedUntil, PlayerDonations, ClanDonations, Banks, Welcomed)

namespace
{
/// Currency for each new participant, so that there is something to donate.
constexpr int WelcomeGift = 15'000;
constexpr size_t TopDonors = 10;
constexpr std::chrono::hours Hour(1), MaxAbsence(7 * 24);

using Donations = OrderedMap<std::string, double>;

Donations Largest(const Donations &donations)
{
    std::vector sorted(donations.begin(), donations.end());
    std::ranges::stable_sort(sorted, std::greater(), [](const auto &donation) { return donation.second; });
    Donations largest;
    for (size_t i = 0; i < std::min(sorted.size(), TopDonors); ++i)
        largest.Add(sorted[i].first, sorted[i].second);
    return largest;
}
} // namespace

HolidayFund::HolidayFund(World &world, Players &players, GameServer &gameServer, Clans &clans, Tasks &tasks)
    : gameServer(gameServer), clans(clans), savings(world.GetRecord<HolidayRecords>("Holiday"))
{
    gameServer.Handle<RequestHolidayEventStatusMessage>([this](auto &session, const auto &) {
        this->gameServer.Send(session, Describe(*session.Player));
        Welcome(*session.Player);
    });
    gameServer.Handle<DonateCurrencyToHolidayEventMessage>([this](auto &session, const auto &donation) {
        if (const auto error = Donate(*session.Player, donation.Amount))
            this->gameServer.Send(session, ErrorMessage{.Error = *error});
        else
            this->gameServer.Send(session, donation);
    });
    gameServer.Handle<ClaimPlayerBankedHolidayExperiencesMessage>([this](auto &session, const auto &) {
        const ClaimPlayerBankedHolidayExperiencesMessage claim{.BankedExperiences = PayOut(*session.Player)};
        this->gameServer.Send(session, claim);
    });
    gameServer.Handle<PurchaseHolidayCurrencyMessage>([this](auto &session, const auto &purchase) {
        if (!Sell(*session.Player, purchase.GoldSpent))
            this->gameServer.DisconnectWithError(session, ErrorType::InventoryMismatch);
    });
    gameServer.Handle<RequestTopHolidayDonorsStatusMessage>(
        [this](auto &session, const auto &) { this->gameServer.Send(session, DescribeDonors()); });
    subscriptions.Subscribe(players.OnRenamed, [this](const std::string &before, const std::string &now) {
        MoveToName(savings.PlayerDonations, before, now);
        MoveToName(savings.Banks, before, now);
        std::ranges::replace(savings.Welcomed, before, now);
    });
    subscriptions.Subscribe(clans.OnDeleted, [this](auto &clan) { savings.ClanDonations.Remove(clan); });
    subscriptions.Subscribe(tasks.OnCompletion, [this](Player &player, const TaskCompletion &completion) {
        BankExperience(player, completion.Task.Skill, completion.GetTaskExperience(player));
    });
}

void HolidayFund::AddSampleDonations(Bots &bots)
{
    savings.DrainedUntil = GetStartOfHour(GameTime::Now());
    for (const auto &[name, amount] : {std::pair(BotName::Torvald, 60'000),
                                       {BotName::Sunniva, 45'000},
                                       {BotName::Halvard, 36'000},
                                       {BotName::Kelda, 28'000},
                                       {BotName::Tjark, 22'000},
                                       {BotName::Signe, 16'000},
                                       {BotName::Eskil, 11'000},
                                       {BotName::Runa, 7'000}})
        Count(bots[name].Player, amount);
}

double HolidayFund::Supply()
{
    SubtractFullHours();
    return savings.Supply;
}

/// Subtracts the hourly consumption from the supply. This only runs when the supply is needed, so that the
/// server can be idle. After more than a week nothing is subtracted, because the computer's clock may have
/// been wrong.
void HolidayFund::SubtractFullHours()
{
    const auto *info = FindActiveEvent();
    const auto thisHour = GetStartOfHour(GameTime::Now());
    auto &until = savings.DrainedUntil;
    if (std::chrono::abs(thisHour - until) > MaxAbsence)
        until = thisHour;
    for (; until < thisHour; until = until + Hour)
        if (info)
            Drain(*info, until + Hour);
}

void HolidayFund::SetSupply(double supply)
{
    Supply();
    savings.Supply = supply;
}

void HolidayFund::DrainOnce()
{
    Supply();
    if (const auto *info = FindActiveEvent())
        Drain(*info, GameTime::Now());
}

void HolidayFund::Drain(const HolidayEventInfo &info, DateTime hour)
{
    if (info.StartTime() < hour)
        savings.Supply -= HolidayEventRules::GetHourlyDrain(info, savings.Supply, info.EndTime() < hour);
}

void HolidayFund::Count(const Player &player, double amount)
{
    savings.Supply = Supply() + amount;
    FindOrAdd(savings.PlayerDonations, player.Username) += amount;
    if (const auto *clan = clans.FindByPlayer(player))
        FindOrAdd(savings.ClanDonations, clan->Name()) += amount;
}

HolidayEventStatusMessage HolidayFund::Describe(const Player &player)
{
    const auto *clan = clans.FindByPlayer(player);
    return {.CurrentSupply = Supply(),
            .PlayerDonatedAmount = ValueOr(savings.PlayerDonations, player.Username),
            .ClanDonatedAmount = clan ? ValueOr(savings.ClanDonations, clan->Name()) : 0,
            .BankedExperiences = ValueOr(savings.Banks, player.Username)};
}

TopHolidayDonorsStatusMessage HolidayFund::DescribeDonors() const
{
    return {.TopPlayerDonors = Largest(savings.PlayerDonations),
            .TopClanDonors = Largest(savings.ClanDonations)};
}

void HolidayFund::Welcome(Player &player)
{
    if (std::ranges::find(savings.Welcomed, player.Username) == savings.Welcomed.end() &&
        Drop(player, WelcomeGift))
        savings.Welcomed.push_back(player.Username);
}

bool HolidayFund::Drop(Player &player, int amount)
{
    const auto *info = TryGetActiveHolidayEventInfo();
    if (!info || !player.AddItem(info->CurrencyItemId, amount))
        return false;
    gameServer.Notify(player, HolidayEventReceiveCurrencyDrop{
                                  .Amount = amount, .Source = HolidayEventCurrencyDropSource::Chest});
    return true;
}

std::optional<ErrorType> HolidayFund::Donate(Player &player, int amount)
{
    const auto *info = FindActiveEvent(); // the event whose currency the client uses, if two overlap
    if (!TryGetActiveHolidayEventInfo() || amount < HolidayEventRules::MinDonation ||
        player.GetItemAmount(info->CurrencyItemId) < amount)
        return ErrorType::GenericFailure;
    player.RemoveItem(info->CurrencyItemId, amount);
    Count(player, amount);
    return std::nullopt;
}

bool HolidayFund::Sell(Player &player, int gold)
{
    const auto *info = FindActiveEvent();
    const auto grant = info ? HolidayEventRules::ConvertGoldToWholeUnits(*info, gold) : std::nullopt;
    if (!grant || *grant < 1 || gold < HolidayEventRules::MinGoldSpent)
        return false;
    ApplyOrSendError(gameServer, player,
                     {{ItemDatabase::GOLD_ITEM_ID, -gold}, {info->CurrencyItemId, *grant}});
    return true;
}

HolidayRecords::Bank HolidayFund::PayOut(Player &player)
{
    auto *bank = savings.Banks.Find(player.Username);
    const auto paid = bank ? std::exchange(*bank, {}) : HolidayRecords::Bank();
    for (const auto &[skill, experience] : paid)
        player.AddExperience(skill, experience);
    return paid;
}

void HolidayFund::BankExperience(const Player &player, Skill skill, float experience)
{
    SubtractFullHours();
    const auto *info = TryGetActiveHolidayEventInfo();
    const auto *milestone =
        info ? HolidayEventDatabase::GetMilestoneBySupply(*info, savings.Supply) : nullptr;
    const float share = milestone ? experience * float(milestone->ExperienceBoost) / 100 : 0;
    if (!(share > 0))
        return;
    FindOrAdd(FindOrAdd(savings.Banks, player.Username), skill) += share;
}
