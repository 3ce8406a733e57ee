/*
 * Lists the clan credits for each rank in the player's game mode and counts down to the next
 * weekly reset. The rewards are rebuilt on a refresh, the time left every second.
 */
#include "screens/clanevents/cup/ClanCupInfoPopup.h"

#include "base/NumberFormat.h"
#include "data/clanevents/ClanCup.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"

using namespace LocalizationManager;

ClanCupInfoPopup::ClanCupInfoPopup()
{
    KeepFresh([this] { SetupClanCreditRewardsText(); });
    Every(1, [this] { ShowTimeLeft(); });
}

void ClanCupInfoPopup::SetupClanCreditRewardsText()
{
    std::string lines;
    int rank = 0;
    // The position in the list is the rank: the first amount gets `#1`, the second `#2`.
    for (const int credits : ClanCup::GetCreditRewards(PlayerData::Instance().GameMode))
        lines += '#' + std::to_string(++rank) + Colon() + NumberFormat::Grouped(credits) + "<br>";
    clanCreditRewards.SetMarkup(lines.empty() ? GetLocalizedValue("unknown") : lines);
}

void ClanCupInfoPopup::ShowTimeLeft()
{
    const auto now = GameTime::Now();
    clanCupWillEnd.SetText(GetLocalizedValue(
        "clan_cup_will_end_in", GetLocalizedTimerWithTwoValues(now, ClanCup::GetNextWeeklyReset(now))));
}
