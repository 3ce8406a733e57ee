#pragma once

#include <string>
#include <string_view>

#include "data/Enums.h"

/// The texts (as localization keys), icons and colour of a holiday event. Its dates and rules are in
/// `HolidayEventInfo`.
struct HolidayEventData {
    std::string_view BackgroundColor; ///< The name of a theme colour.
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

    // The following keys are the same for all events.
    std::string_view YourCurrencyLocalizationKey = "holiday_your_currency";
    std::string_view DonatedCurrencyLocalizationKey = "holiday_donated_currency";
    std::string_view ClanDonatedCurrencyLocalizationKey = "holiday_clan_donated_currency";

    /// Returns the currency's translated name in the form that is used within a sentence.
    std::string GetCurrencyName() const;
};

namespace HolidayEventConfig
{
/// Logs an error and returns `nullptr` if the event has no data.
const HolidayEventData *TryGetHolidayEventData(HolidayEvent type);
} // namespace HolidayEventConfig
