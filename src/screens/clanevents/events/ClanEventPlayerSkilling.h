#pragma once

#include "screens/clanevents/events/ClanEventPlayer.h"

/// A row for a participant in a skilling event, with the skill level, the points per interval ("power") and
/// the total points.
class ClanEventPlayerSkilling : public ClanEventPlayer
{
public:
    explicit ClanEventPlayerSkilling(ViewModel *parent) : ClanEventPlayer(parent) { info.SetVisible(false); }

private:
    void ShowTexts(const ClanEventParticipant &participant) override;
};
