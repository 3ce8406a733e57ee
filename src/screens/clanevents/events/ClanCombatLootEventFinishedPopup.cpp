#include "screens/clanevents/events/ClanCombatLootEventFinishedPopup.h"

#include "state/clanevents/MinigameManager.h"

ClanCombatLootEventFinishedPopup::ClanCombatLootEventFinishedPopup()
{
}

void ClanCombatLootEventFinishedPopup::Setup()
{
    players.Fill(MinigameManager::Instance().Winners());
    noRewards.SetVisible(players.Size() == 0);
    Show();
}
