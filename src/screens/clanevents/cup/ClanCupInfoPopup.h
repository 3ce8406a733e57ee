#pragma once

#include "ui/popups/BaseHardPopup.h"

/// What ranks in the clan cup earn, and when it ends.
class ClanCupInfoPopup : public BaseHardPopup
{
    SCREEN(ClanCupInfoPopup)
    WIDGET(clanCreditRewards)
    WIDGET(clanCupWillEnd)

public:
    ClanCupInfoPopup();

private:
    void SetupClanCreditRewardsText();
    void ShowTimeLeft();
};
