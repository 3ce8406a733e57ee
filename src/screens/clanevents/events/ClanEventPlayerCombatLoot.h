#pragma once

#include "screens/clanevents/events/ClanEventPlayer.h"

/// A row for a participant in a combat loot event, with the damage and the number of loot rolls.
class ClanEventPlayerCombatLoot : public ClanEventPlayer
{
public:
    using ClanEventPlayer::ClanEventPlayer;

private:
    void ShowTexts(const ClanEventParticipant &participant) override;
    void ShowStatistics(const ClanEventParticipant &participant) override;
};
