#pragma once

#include "screens/combat/CombatFightPage.h"
#include "screens/combat/group/CombatGroupPlayerPanelEntry.h"

/// The player's group against the monster, one member above the other.
class CombatFightPageGroup : public CombatFightPage
{
    SCREEN(CombatFightPageGroup)
    ROWS(CombatGroupPlayerPanelEntry, members)

public:
    explicit CombatFightPageGroup(Screen *parent);

    /// Null for who has no panel.
    CombatGroupPlayerPanelEntry *GetGroupCombatPlayerEntry(const FightManager::Fighter &member);

private:
    std::vector<CombatPlayerPanelEntry *> Fighters() override;
    double EntrySeconds() const override { return 0.25; }
    void SetupFight() override;
    void ShowMembers();
};
