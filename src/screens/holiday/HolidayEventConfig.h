#pragma once

#include <string>
#include <string_view>

#include "data/Enums.h"

/// How a holiday event looks, and its text keys.
struct HolidayEventData {
    std::string_view BackgroundColor; ///< a role of the theme
    std::string_view TitleLocalizationKey;
    std::string_view InfoLocalizationKey;
    std::string_view CurrencyLocalizationKey;
    std::string_view CurrencyConsumptionLocalizationKey;
    std::string_view CurrencyConsumptionInactiveLocalizationKey;
    std::string_view PurchaseCurrencyButtonLocalizationKey;
    std::string_view DonateCurrencyButtonLocalizationKey;
    std::string_view IconSprite;
    std::string_view TopLeftSprite;
    std::string_view TopRightSprite;
    std::string_view CenterSprite;
    std::string_view CurrencySprite;

    // The same for all of them
    std::string_view YourCurrencyLocalizationKey = "holiday_your_currency";
    std::string_view DonatedCurrencyLocalizationKey = "holiday_donated_currency";
    std::string_view ClanDonatedCurrencyLocalizationKey = "holiday_clan_donated_currency";

    /// As it stands within a sentence.
    std::string GetCurrencyName() const;
};

namespace HolidayEventConfig
{
/// Null, with an error in the log, for an event without a look.
const HolidayEventData *TryGetHolidayEventData(HolidayEvent type);
} // namespace HolidayEventConfig
