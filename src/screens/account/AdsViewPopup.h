#pragma once

#include "ui/popups/BaseHardPopup.h"

/// The player's experience boost: what is left of it, and the claims of the day.
class AdsViewPopup : public BaseHardPopup
{
    SCREEN(AdsViewPopup)
    WIDGET(claimsToday)
    WIDGET(status)
    WIDGET(benefits)
    WIDGET(untilReset)
    WIDGET(claim)
    WIDGET(pause) ///< only while boost time is left

public:
    AdsViewPopup();

private:
    void SetupAdInfo();
    static std::string DescribeStatus();
    static void OnWatchAdButtonPressed();
};
