#pragma once

#include "data/clanevents/ClanBossDatabase.h"
#include "ui/Screen.h"

/// How often the player must have killed another boss, and how often he has.
class ClanBossKillRequirementEntry : public Screen
{
    SCREEN(ClanBossKillRequirementEntry)
    WIDGET(boss)
    WIDGET(kills)

public:
    explicit ClanBossKillRequirementEntry(Screen *parent);

    void Setup(const PvmStatRequirement &required, int currentKills);
    bool RequirementsMet() const { return currentScore >= required.Requirement; }

private:
    void Refresh();

    PvmStatRequirement required;
    int currentScore = 0;
};
