#pragma once

#include "screens/clanevents/events/ClanEventPlayer.h"

/// Shows the participant's skill level, power and points.
class ClanEventPlayerSkilling : public ClanEventPlayer
{
public:
    explicit ClanEventPlayerSkilling(ViewModel *parent) : ClanEventPlayer(parent) { info.SetVisible(false); }

private:
    void ShowTexts(const ClanEventParticipant &participant) override;
};
