#include "screens/clanevents/events/ClanCombatLootEventFinishedPopup.h"

#include <ranges>

#include "state/clanevents/MinigameManager.h"

ClanCombatLootEventFinishedPopup::ClanCombatLootEventFinishedPopup()
{
}

void ClanCombatLootEventFinishedPopup::Setup()
{
    const auto hasWon = [](const MinigameParticipant &participant) { return !participant.Loot.empty(); };
    players.Fill(MinigameManager::Instance().Participants() | std::views::filter(hasWon));
    Show();
}
