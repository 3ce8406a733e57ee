#pragma once

#include "data/clanevents/ClanBossDatabase.h"
#include "ui/ViewModel.h"

/// Shows how often the player must have killed another boss, and the current number of kills.
class ClanBossKillRequirementEntry : public ViewModel
{
    VIEW_MODEL(ClanBossKillRequirementEntry)
    WIDGET(boss)
    WIDGET(kills)

public:
    explicit ClanBossKillRequirementEntry(ViewModel *parent);

    void Setup(const PvmStatRequirement &required, int currentKills);
    bool RequirementsMet() const { return currentScore >= required.Requirement; }

private:
    void Refresh();

    PvmStatRequirement required;
    int currentScore = 0;
};
