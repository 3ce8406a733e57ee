#pragma once

#include "ui/popups/BaseHardPopup.h"

/// The rewards for each rank in the clan cup, and the time until it ends.
class ClanCupInfoPopup : public BaseHardPopup
{
    VIEW_MODEL(ClanCupInfoPopup)
    WIDGET(clanCreditRewards)
    WIDGET(clanCupWillEnd)

public:
    ClanCupInfoPopup();

private:
    void SetupClanCreditRewardsText();
    void ShowTimeLeft();
};
