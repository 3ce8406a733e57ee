#pragma once

#include "server/bots/Bots.h"
#include "server/clan/Clans.h"
#include "server/skilling/Tasks.h"

struct HolidayEventInfo;
struct HolidayEventStatusMessage;
struct TopHolidayDonorsStatusMessage;

/// The state of the holiday event, as saved on disk. Players and clans are identified by their names.
struct HolidayRecords {
    using Experiences = OrderedMap<Skill, float>;

    double Supply = 0;     ///< donated currency that is left
    DateTime DrainedUntil; ///< when the hourly consumption was last subtracted from the supply
    OrderedMap<std::string, double> PlayerDonations;
    OrderedMap<std::string, double> ClanDonations;
    OrderedMap<std::string, Experiences> Banks; ///< experience that each player can claim
    std::vector<std::string> Welcomed;          ///< players who have received the welcome gift
};

/// The currency that all players have donated to the holiday event, and the experience that each player can
/// claim from it.
class HolidayFund
{
public:
    HolidayFund(World &world, Players &players, GameServer &gameServer, Clans &clans, Tasks &tasks);

    /// Adds donations of the bots to a new world.
    void AddSampleDonations(Bots &bots);
    /// Replaces what the event has used up of the bots' donations. A single player could not afford it.
    void KeepSupplied();

    /// Returns the common supply of donated currency. The event uses up a part of it every hour.
    double Supply();
    void SetSupply(double supply);
    /// Subtracts from the supply what the event uses up in one hour.
    void DrainOnce();
    /// Gives the player this amount of the event's currency. Returns false if there is no event or no free
    /// slot.
    bool GiveCurrency(Player &player, int amount);

private:
    void SubtractFullHours();
    void Drain(const HolidayEventInfo &info, DateTime hour);
    void AddDonation(const Player &player, double amount);
    HolidayEventStatusMessage Describe(const Player &player);
    TopHolidayDonorsStatusMessage DescribeDonors() const;
    void GiveWelcomeCurrency(Player &player);
    std::optional<ErrorType> Donate(Player &player, int amount);
    /// Sells the event's currency to the player for this amount of gold. Returns false if there is no event,
    /// or if the amount is not valid.
    bool SellCurrency(Player &player, int gold);
    HolidayRecords::Experiences ClaimExperience(Player &player);
    /// Saves experience that the player can claim later.
    void AddClaimableExperience(const Player &player, Skill skill, float experience);

    GameServer &gameServer;
    Clans &clans;
    HolidayRecords &records;
    Subscriptions subscriptions;
};
