#pragma once

#include "screens/clanevents/events/ClanEventPlayer.h"

/// Shows the participant's damage and experience.
class ClanEventPlayerCombat : public ClanEventPlayer
{
public:
    using ClanEventPlayer::ClanEventPlayer;

private:
    void ShowTexts(const ClanEventParticipant &participant) override;
    void ShowStatistics(const ClanEventParticipant &participant) override;
    static double CalculateExpPerHour(const ClanEventParticipant &participant);
};
