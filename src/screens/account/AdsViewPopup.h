#pragma once

#include "ui/popups/BaseHardPopup.h"

/// The player's experience boost: the remaining time, and how often it was claimed today.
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
