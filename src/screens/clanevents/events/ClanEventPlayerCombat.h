#pragma once

#include "screens/clanevents/events/ClanEventPlayer.h"

/// His damage, and what he has learned of it.
class ClanEventPlayerCombat : public ClanEventPlayer
{
public:
    using ClanEventPlayer::ClanEventPlayer;

private:
    void ShowTexts(const MinigameParticipant &participant) override;
    void ShowStatistics(const MinigameParticipant &participant) override;
    static double CalculateExpPerHour(const MinigameParticipant &participant);
};
