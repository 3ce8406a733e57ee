/*
 * Refuses to give away items that the account's creation time rules out, and tells the player the
 * required hours.
 */
#include "state/account/AccountAge.h"

#include "data/items/ItemUse.h"
#include "data/settings/SettingsDatabase.h"
#include "session/NetworkClient.h"
#include "ui/popups/Popups.h"

bool AccountAge::CheckCanGiveAway(const Item &item)
{
    const auto &login = NetworkClient::BackendLoginResult;
    // Without a login result there is no creation time to compare, so the item passes.
    if (!login || ItemUse::MayBeGivenAway(item, login->Account.CreatedUtc))
        return true;
    Popups::ShowError("your_account_needs_to_be_x_hours_old_to_sell_this",
                      {SettingsDatabase::SharedSettings().AccountAgeHoursRequiredToSellRMItems});
    return false;
}
