#pragma once

#include "screens/clanevents/cup/ClanCupStandingEntry.h"
#include "screens/clanevents/cup/ClanCupTab.h"
#include "ui/Rows.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

/// The ranks of the player's clan in all objectives of a cup, and the clan credits for these ranks.
class ClanCupPopupLocalStandings : public ClanCupTab
{
    VIEW_MODEL(ClanCupPopupLocalStandings)
    CONTROL(GenericHoverEdgeButton, skilling)
    CONTROL(GenericHoverEdgeButton, combat)
    WIDGET(cupCredits)
    ROWS(ClanCupStandingEntry, entries)

public:
    explicit ClanCupPopupLocalStandings(ViewModel *parent);

    void ResetState() override;

private:
    Routine<bool> Fetch(bool previousCup) override;
    void Refresh() override;
    void SetupCreditsReceivedText();
    int CalculateReceivedCredits() const;

    std::vector<ClanCupObjectiveStanding> standings;
};
