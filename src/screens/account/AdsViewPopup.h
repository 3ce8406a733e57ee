#pragma once

#include "ui/popups/BaseHardPopup.h"

/// Lets the player claim an experience boost (an "ad" in the code), and shows its remaining time.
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
