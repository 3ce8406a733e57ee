#pragma once

#include "server/clan/Clans.h"
#include "server/companions/Companions.h"
#include "server/skilling/Tasks.h"

struct HolidayEventInfo;
struct HolidayEventStatusMessage;
struct TopHolidayDonorsStatusMessage;

/// What outlasts a restart. Players and clans go by their names.
struct HolidaySavings {
    using Bank = OrderedMap<Skill, float>;

    double Supply = 0;
    DateTime DrainedUntil;
    std::deque<double> LastDrains; ///< what each hour until then has taken, the newest last
    OrderedMap<std::string, double> PlayerDonations;
    OrderedMap<std::string, double> ClanDonations;
    OrderedMap<std::string, Bank> Banks;
    std::vector<std::string> Welcomed; ///< who has had his first currency
};

/// What everybody has given to the holiday event, and the experience that it has put by for each player.
class HolidayFund
{
public:
    HolidayFund(World &world, Players &players, GameLink &link, Clans &clans, Tasks &tasks);

    /// What the companions have given before anybody else came.
    void AddSampleDonations(Companions &companions);

    /// Without the drain of all full hours until now. Not for the time that somebody was away.
    double Supply();
    void SetSupply(double supply);
    /// What an hour takes, now.
    void DrainOnce();
    /// He finds that much of the currency. False outside the event, and when it does not fit.
    bool Drop(Player &player, int amount);

private:
    void ComeBackToThisHour();
    void MakeUpForHours();
    /// Answers how much.
    double Drain(const HolidayEventInfo &info, DateTime hour);
    void Count(const Player &player, double amount);
    HolidayEventStatusMessage Describe(const Player &player);
    TopHolidayDonorsStatusMessage DescribeDonors() const;
    void Welcome(Player &player);
    std::optional<ErrorType> Donate(Player &player, int amount);
    /// His client has bought it already. False for what nobody can have bought.
    bool Sell(Player &player, int gold);
    HolidaySavings::Bank PayOut(Player &player);
    void PutBy(const Player &player, Skill skill, float experience);

    GameLink &link;
    Clans &clans;
    HolidaySavings &savings;
    Subscriptions subscriptions;
};
