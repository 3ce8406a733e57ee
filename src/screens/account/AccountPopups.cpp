/*
 * Makes the account popups known to the popup manager in one place, so that code elsewhere can
 * open them by type.
 */
#include "screens/account/AccountPopups.h"

#include "screens/account/AccountVerificationPopup.h"
#include "screens/account/AchievementsPopup.h"
#include "screens/account/AdsViewPopup.h"
#include "screens/account/DataDeletionRequestPopup.h"
#include "screens/account/EULAPopup.h"
#include "screens/account/RequestTwoFactorAuthenticationCodePopup.h"
#include "screens/account/ReviewPromptPopup.h"
#include "screens/account/TwoFactorAuthenticationPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterAccountPopups(PopupManager &popups)
{
    // The popups for registration, the agreement, data deletion and two-factor authentication
    // share one call, as Register takes several types at once.
    popups.Register<AccountVerificationPopup, EULAPopup, DataDeletionRequestPopup,
                    TwoFactorAuthenticationPopup, RequestTwoFactorAuthenticationCodePopup>();
    popups.Register<AchievementsPopup>();
    popups.Register<AdsViewPopup>();
    popups.Register<ReviewPromptPopup>();
}
