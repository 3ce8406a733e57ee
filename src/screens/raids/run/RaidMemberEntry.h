#pragma once

#include "ui/Screen.h"

class RaidPlayer;
struct RunningRaid;

/// Somebody of the raid's party, and what he does.
class RaidMemberEntry : public Screen
{
    SCREEN(RaidMemberEntry)
    WIDGET(button)
    WIDGET(line)
    WIDGET(damage) ///< visible while the line tells of it

public:
    explicit RaidMemberEntry(Screen *parent);

    void Setup(size_t place, const RaidPlayer &player, const RunningRaid &raid);

private:
    std::string username;
};
