/*
 * Holds the look and the text keys of the holiday events in a constant table, and finds the entry
 * for an event. Callers such as the holiday popup get a pointer into that table and keep it; the
 * table does not change, so the pointer stays valid until the program ends. The entries hold keys
 * and sprite names instead of translated text, so a language change needs no new data.
 */
#include "screens/holiday/HolidayEventConfig.h"

#include "base/Log.h"
#include "base/OrderedMap.h"
#include "engine/LocalizationManager.h"

namespace
{
// The designated initializers must keep the order in which `HolidayEventData` declares the fields,
// or the code does not compile. A field that is left out does compile but stays an empty view,
// except for the three keys at the end of the struct, which have defaults. The views point to
// string literals, so nothing here has to be kept alive or freed.
const OrderedMap<HolidayEvent, HolidayEventData> HolidayEvents = {
    {HolidayEvent::Halloween,
     {.BackgroundColor = "halloween",
      .TitleLocalizationKey = "halloween_title",
      .InfoLocalizationKey = "halloween_info",
      .CurrencyLocalizationKey = "halloween_currency",
      .CurrencyConsumptionLocalizationKey = "halloween_consumption",
      .CurrencyConsumptionInactiveLocalizationKey = "halloween_consumption_inactive",
      .PurchaseCurrencyButtonLocalizationKey = "halloween_purchase",
      .DonateCurrencyButtonLocalizationKey = "halloween_donate",
      .IconSprite = "carved pumpkin",
      .TopLeftSprite = "holiday bat",
      .TopRightSprite = "holiday cobweb",
      .CenterSprite = "carved pumpkin",
      .CurrencySprite = "carved pumpkin"}},
    {HolidayEvent::Christmas,
     {.BackgroundColor = "christmas",
      .TitleLocalizationKey = "christmas_title",
      .InfoLocalizationKey = "christmas_info",
      .CurrencyLocalizationKey = "christmas_currency",
      .CurrencyConsumptionLocalizationKey = "christmas_consumption",
      .CurrencyConsumptionInactiveLocalizationKey = "christmas_consumption_inactive",
      .PurchaseCurrencyButtonLocalizationKey = "christmas_purchase",
      .DonateCurrencyButtonLocalizationKey = "christmas_donate",
      .IconSprite = "holiday snowflake",
      .TopLeftSprite = "holiday snowflake",
      .TopRightSprite = "holiday fir",
      .CenterSprite = "frost lantern",
      .CurrencySprite = "frost lantern"}},
    {HolidayEvent::Valentines,
     {.BackgroundColor = "valentines",
      .TitleLocalizationKey = "valentines_title",
      .InfoLocalizationKey = "valentines_info",
      .CurrencyLocalizationKey = "valentines_currency",
      .CurrencyConsumptionLocalizationKey = "valentines_consumption",
      .CurrencyConsumptionInactiveLocalizationKey = "valentines_consumption_inactive",
      .PurchaseCurrencyButtonLocalizationKey = "valentines_purchase",
      .DonateCurrencyButtonLocalizationKey = "valentines_donate",
      .IconSprite = "holiday rose",
      .TopLeftSprite = "holiday heart",
      .TopRightSprite = "holiday sailing boat",
      .CenterSprite = "holiday rose",
      .CurrencySprite = "holiday rose"}},
    {HolidayEvent::Easter,
     {.BackgroundColor = "easter",
      .TitleLocalizationKey = "easter_title",
      .InfoLocalizationKey = "easter_info",
      .CurrencyLocalizationKey = "easter_currency",
      .CurrencyConsumptionLocalizationKey = "easter_consumption",
      .CurrencyConsumptionInactiveLocalizationKey = "easter_consumption_inactive",
      .PurchaseCurrencyButtonLocalizationKey = "easter_purchase",
      .DonateCurrencyButtonLocalizationKey = "easter_donate",
      .IconSprite = "painted egg",
      .TopLeftSprite = "holiday gull",
      .TopRightSprite = "holiday daisy",
      .CenterSprite = "holiday nest",
      .CurrencySprite = "painted egg"}},
};
} // namespace

// Translates the key at each call instead of storing the name, so the result follows the language
// in use.
std::string HolidayEventData::GetCurrencyName() const
{
    return LocalizationManager::GetLocalizedWord(CurrencyLocalizationKey);
}

const HolidayEventData *HolidayEventConfig::TryGetHolidayEventData(HolidayEvent type)
{
    // `HolidayEvent::None` has no entry and takes the error path too, so a caller that wants no
    // log entry tests for it first.
    const auto *data = HolidayEvents.Find(type);
    if (!data)
        Log::Error("No holiday event data found for " + EnumName(type) + "!");
    return data;
}
