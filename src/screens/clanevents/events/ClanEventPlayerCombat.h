#pragma once

#include "screens/clanevents/events/ClanEventPlayer.h"

/// A row for a participant in a combat event, with the damage and the gained experience.
class ClanEventPlayerCombat : public ClanEventPlayer
{
public:
    using ClanEventPlayer::ClanEventPlayer;

private:
    void ShowTexts(const ClanEventParticipant &participant) override;
    void ShowStatistics(const ClanEventParticipant &participant) override;
    static double CalculateExpPerHour(const ClanEventParticipant &participant);
};
