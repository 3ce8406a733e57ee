#include "server/holiday/HolidayFund.h"

#include <algorithm>

#include "base/MapValues.h"
#include "data/holiday/HolidayEventRules.h"
#include "data/items/ItemUse.h"
#include "engine/GameTime.h"
#include "messages/HolidayMessages.h"
#include "server/items/ItemUseRequests.h"

using HolidayEventDatabase::TryGetActiveHolidayEventInfo;
using HolidayEventRules::FindRunningOrRecentEvent;
using HolidayEventRules::GetStartOfHour;

COMPLETE_RECORD(HolidayRecords, Supply, DrainedUntil, PlayerDonations, ClanDonations, Banks, Welcomed)

namespace
{
/// Currency for each new participant, so that there is something to donate.
constexpr int WelcomeAmount = 15'000;
constexpr size_t TopDonors = 10;
constexpr std::chrono::hours Hour(1), MaxCatchUp(7 * 24);

using Donations = OrderedMap<std::string, double>;

Donations FindTopDonors(const Donations &donations)
{
    std::vector sorted(donations.begin(), donations.end());
    std::ranges::stable_sort(sorted, std::greater(), [](const auto &donation) { return donation.second; });
    Donations top;
    for (size_t i = 0; i < std::min(sorted.size(), TopDonors); ++i)
        top.Add(sorted[i].first, sorted[i].second);
    return top;
}
} // namespace

HolidayFund::HolidayFund(World &world, Players &players, GameServer &gameServer, Clans &clans, Tasks &tasks)
    : gameServer(gameServer), clans(clans), records(world.GetRecord<HolidayRecords>("Holiday"))
{
    gameServer.Handle<RequestHolidayEventStatusMessage>([this](auto &session, const auto &) {
        this->gameServer.Send(session, Describe(*session.Player));
        GiveWelcomeCurrency(*session.Player);
    });
    gameServer.Handle<DonateCurrencyToHolidayEventMessage>([this](auto &session, const auto &donation) {
        if (const auto error = Donate(*session.Player, donation.Amount))
            this->gameServer.Send(session, ErrorMessage{.Error = *error});
        else
            this->gameServer.Send(session, donation);
    });
    gameServer.Handle<ClaimPlayerBankedHolidayExperiencesMessage>([this](auto &session, const auto &) {
        const ClaimPlayerBankedHolidayExperiencesMessage claim{.BankedExperiences =
                                                                   ClaimExperience(*session.Player)};
        this->gameServer.Send(session, claim);
    });
    gameServer.Handle<PurchaseHolidayCurrencyMessage>([this](auto &session, const auto &purchase) {
        if (!SellCurrency(*session.Player, purchase.GoldSpent))
            this->gameServer.DisconnectWithError(session, ErrorType::InventoryMismatch);
    });
    gameServer.Handle<RequestTopHolidayDonorsStatusMessage>(
        [this](auto &session, const auto &) { this->gameServer.Send(session, DescribeDonors()); });
    subscriptions.Subscribe(players.OnRenamed,
                            [this](const std::string &oldName, const std::string &newName) {
                                MoveToName(records.PlayerDonations, oldName, newName);
                                MoveToName(records.Banks, oldName, newName);
                                std::ranges::replace(records.Welcomed, oldName, newName);
                            });
    subscriptions.Subscribe(clans.OnDeleted, [this](auto &clan) { records.ClanDonations.Remove(clan); });
    subscriptions.Subscribe(tasks.OnCycleFinished, [this](Player &player, const TaskCompletion &completion) {
        AddClaimableExperience(player, completion.Task.Skill, completion.GetTaskExperience(player));
    });
}

void HolidayFund::AddSampleDonations(Bots &bots)
{
    records.DrainedUntil = GetStartOfHour(GameTime::Now());
    for (const auto &[name, amount] : {std::pair(BotName::Torvald, 60'000),
                                       {BotName::Sunniva, 45'000},
                                       {BotName::Halvard, 36'000},
                                       {BotName::Kelda, 28'000},
                                       {BotName::Tjark, 22'000},
                                       {BotName::Signe, 16'000},
                                       {BotName::Eskil, 11'000},
                                       {BotName::Runa, 7'000}})
        AddDonation(bots[name].Player, amount);
}

void HolidayFund::KeepSupplied()
{
    constexpr double suppliedByBots = 225'000; // as in a new world
    if (TryGetActiveHolidayEventInfo())
        records.Supply = std::max(Supply(), suppliedByBots);
}

double HolidayFund::Supply()
{
    // Corrects a time that was saved while the computer's clock was far ahead. `SubtractFullHours` must not
    // do this, because offline progress calls it as of an earlier time.
    const auto thisHour = GetStartOfHour(GameTime::Now());
    if (records.DrainedUntil - thisHour > MaxCatchUp)
        records.DrainedUntil = thisHour;
    SubtractFullHours();
    return records.Supply;
}

/// Subtracts the hourly consumption from the supply, for all full hours since the last call. Subtracts
/// nothing if that was more than a week ago, because the computer's clock may have been wrong.
void HolidayFund::SubtractFullHours()
{
    const auto *info = FindRunningOrRecentEvent();
    const auto thisHour = GetStartOfHour(GameTime::Now());
    auto &until = records.DrainedUntil;
    if (thisHour - until > MaxCatchUp)
        until = thisHour;
    for (; until < thisHour; until = until + Hour)
        if (info)
            Drain(*info, until + Hour);
}

void HolidayFund::SetSupply(double supply)
{
    Supply();
    records.Supply = supply;
}

void HolidayFund::DrainOnce()
{
    Supply();
    if (const auto *info = FindRunningOrRecentEvent())
        Drain(*info, GameTime::Now());
}

void HolidayFund::Drain(const HolidayEventInfo &info, DateTime hour)
{
    if (info.StartTime() < hour)
        records.Supply -=
            HolidayEventRules::GetHourlyConsumption(info, records.Supply, info.EndTime() < hour);
}

void HolidayFund::AddDonation(const Player &player, double amount)
{
    records.Supply = Supply() + amount;
    FindOrAdd(records.PlayerDonations, player.Username) += amount;
    if (const auto *clan = clans.FindByPlayer(player))
        FindOrAdd(records.ClanDonations, clan->Name()) += amount;
}

HolidayEventStatusMessage HolidayFund::Describe(const Player &player)
{
    const auto *clan = clans.FindByPlayer(player);
    return {.CurrentSupply = Supply(),
            .PlayerDonatedAmount = ValueOr(records.PlayerDonations, player.Username),
            .ClanDonatedAmount = clan ? ValueOr(records.ClanDonations, clan->Name()) : 0,
            .BankedExperiences = ValueOr(records.Banks, player.Username)};
}

TopHolidayDonorsStatusMessage HolidayFund::DescribeDonors() const
{
    return {.TopPlayerDonors = FindTopDonors(records.PlayerDonations),
            .TopClanDonors = FindTopDonors(records.ClanDonations)};
}

void HolidayFund::GiveWelcomeCurrency(Player &player)
{
    if (std::ranges::find(records.Welcomed, player.Username) == records.Welcomed.end() &&
        GiveCurrency(player, WelcomeAmount))
        records.Welcomed.push_back(player.Username);
}

bool HolidayFund::GiveCurrency(Player &player, int amount)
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
    const auto *info = FindRunningOrRecentEvent(); // the event whose currency the client uses, if two overlap
    if (!TryGetActiveHolidayEventInfo() || amount < HolidayEventRules::MinDonation ||
        player.GetItemAmount(info->CurrencyItemId) < amount)
        return ErrorType::GenericFailure;
    player.RemoveItem(info->CurrencyItemId, amount);
    AddDonation(player, amount);
    return std::nullopt;
}

bool HolidayFund::SellCurrency(Player &player, int gold)
{
    const auto *info = FindRunningOrRecentEvent();
    const auto currencyAmount = info ? HolidayEventRules::ConvertGoldToWholeUnits(*info, gold) : std::nullopt;
    if (!currencyAmount || *currencyAmount < 1 || gold < HolidayEventRules::MinGoldSpent)
        return false;
    ApplyOrSendError(gameServer, player,
                     {{ItemDatabase::GOLD_ITEM_ID, -gold}, {info->CurrencyItemId, *currencyAmount}});
    return true;
}

HolidayRecords::Experiences HolidayFund::ClaimExperience(Player &player)
{
    auto *bank = records.Banks.Find(player.Username);
    const auto experiences = bank ? std::exchange(*bank, {}) : HolidayRecords::Experiences();
    for (const auto &[skill, experience] : experiences)
        player.AddExperience(skill, experience);
    return experiences;
}

void HolidayFund::AddClaimableExperience(const Player &player, Skill skill, float experience)
{
    SubtractFullHours();
    const auto *info = TryGetActiveHolidayEventInfo();
    const auto *milestone =
        info ? HolidayEventDatabase::GetMilestoneBySupply(*info, records.Supply) : nullptr;
    const float bankedExperience = milestone ? experience * float(milestone->ExperienceBoost) / 100 : 0;
    if (!(bankedExperience > 0))
        return;
    FindOrAdd(FindOrAdd(records.Banks, player.Username), skill) += bankedExperience;
}
