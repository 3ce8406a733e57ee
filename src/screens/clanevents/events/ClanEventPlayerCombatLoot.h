#pragma once

#include "screens/clanevents/events/ClanEventPlayer.h"

/// His damage, and how often he has won something.
class ClanEventPlayerCombatLoot : public ClanEventPlayer
{
public:
    using ClanEventPlayer::ClanEventPlayer;

private:
    void ShowTexts(const ClanEventParticipant &participant) override;
    void ShowStatistics(const ClanEventParticipant &participant) override;
};
