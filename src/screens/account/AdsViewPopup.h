#pragma once

#include "ui/popups/BaseHardPopup.h"

/// Lets the player claim an experience boost, and shows its remaining time. `Ad` in a name means this boost;
/// there are no ads.
class AdsViewPopup : public BaseHardPopup
{
    VIEW_MODEL(AdsViewPopup)
    WIDGET(claimsToday)
    WIDGET(status)
    WIDGET(benefits)
    WIDGET(untilReset)
    WIDGET(claim)
    WIDGET(pause) ///< visible while boost time is left

public:
    AdsViewPopup();

private:
    void SetupAdInfo();
    static std::string DescribeStatus();
    static void OnWatchAdButtonPressed();
};
