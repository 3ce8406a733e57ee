#pragma once

#include "screens/clanevents/events/ClanEventPlayer.h"

/// Shows the participant's damage and number of loot rolls.
class ClanEventPlayerCombatLoot : public ClanEventPlayer
{
public:
    using ClanEventPlayer::ClanEventPlayer;

private:
    void ShowTexts(const ClanEventParticipant &participant) override;
    void ShowStatistics(const ClanEventParticipant &participant) override;
};
