#include "tests/stories/Cause.h"
#include "tests/stories/clanevents/CupStory.h"
#include "ui/popups/Popups.h"

CAUSE(CupStory, ClanCupPopup, ClanCupPopupLocalStandings, ClanCupStandingEntry)
{
    PlayInAClan();
    OpenCup();
}

CAUSE(CupStory, ClanCupPopupTopClans, ClanCupDropdown)
{
    Play(ann);
    OpenCup();
    Choose(ObjectiveType::CombatSpeed, "GuardiansOfTheCitadelSpeed");
}

CAUSE(CupStory, ClanCupPopupPastWinners)
{
    Play(ann);
    OpenCup();
    OpenTab(Past);
}

CAUSE(CupStory, ClanCupInfoPopup)
{
    Play(ann);
    Popups::Open<ClanCupInfoPopup>();
}
