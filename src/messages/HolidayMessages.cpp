/*
 * Lists the members that make up the JSON of the holiday event messages.
 */
#include "messages/HolidayMessages.h"

#include "base/Record.h"

// A message without members needs a record too, because `ToJson` and `FromJson` look one up by
// type. Its whole text is `{"MsgType":195}`.
MESSAGE_RECORD(RequestHolidayEventStatusMessage)
MESSAGE_RECORD(HolidayEventStatusMessage, CurrentSupply, PlayerDonatedAmount, ClanDonatedAmount,
               BankedExperiences)
MESSAGE_RECORD(DonateCurrencyToHolidayEventMessage, Amount)
MESSAGE_RECORD(HolidayEventReceiveCurrencyDrop, Amount, Source)
MESSAGE_RECORD(PurchaseHolidayCurrencyMessage, GoldSpent)
MESSAGE_RECORD(ClaimPlayerBankedHolidayExperiencesMessage, BankedExperiences)
MESSAGE_RECORD(RequestTopHolidayDonorsStatusMessage)
MESSAGE_RECORD(TopHolidayDonorsStatusMessage, TopPlayerDonors, TopClanDonors)
