#pragma once

#include "data/clan/ClanBossDatabase.h"
#include "ui/Screen.h"

/// How often the player must have killed another boss, and how often he has.
class ClanBossKillRequirementEntry : public Screen
{
    SCREEN(ClanBossKillRequirementEntry)
    WIDGET(boss)
    WIDGET(kills)

public:
    using Screen::Screen;

    void Setup(const PvmStatRequirement &required, int currentKills);
    bool RequirementsMet() const { return currentScore >= requiredScore; }

private:
    int currentScore = 0;
    int requiredScore = 0;
};
