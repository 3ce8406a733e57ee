#pragma once

#include <optional>
#include <string>

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "messages/NetworkMessage.h"

/// Messages for holiday events.

struct RequestHolidayEventStatusMessage : GameMessage<195> {
};

struct HolidayEventStatusMessage : GameMessage<196> {
    double CurrentSupply = 0; ///< the supply: all donated event currency, minus the hourly loss
    double PlayerDonatedAmount = 0;
    double ClanDonatedAmount = 0;
    OrderedMap<Skill, float> BankedExperiences; ///< experience that the player has earned but not claimed
};

struct DonateCurrencyToHolidayEventMessage : GameMessage<194> {
    int Amount = 0;
};

struct HolidayEventReceiveCurrencyDrop : GameMessage<272> {
    int Amount = 0;
    HolidayEventCurrencyDropSource Source{};
};

struct PurchaseHolidayCurrencyMessage : GameMessage<198> {
    int GoldSpent = 0;
};

struct ClaimPlayerBankedHolidayExperiencesMessage : GameMessage<197> {
    std::optional<OrderedMap<Skill, float>> BankedExperiences; ///< the claimed experience; set by the server
};

struct RequestTopHolidayDonorsStatusMessage : GameMessage<199> {
};

struct TopHolidayDonorsStatusMessage : GameMessage<200> {
    OrderedMap<std::string, double> TopPlayerDonors;
    OrderedMap<std::string, double> TopClanDonors;
};
