#pragma once

#include "screens/clanevents/events/ClanEventPlayer.h"

/// His level, his power and his points.
class ClanEventPlayerSkilling : public ClanEventPlayer
{
public:
    explicit ClanEventPlayerSkilling(Screen *parent) : ClanEventPlayer(parent) { info.SetVisible(false); }

private:
    void ShowTexts(const ClanEventParticipant &participant) override;
};
