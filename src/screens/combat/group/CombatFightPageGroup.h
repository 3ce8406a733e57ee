#pragma once

#include "screens/combat/CombatFightPage.h"
#include "screens/combat/group/CombatGroupPlayerPanelEntry.h"

/// The fight of a group against a monster, with the members' panels one below the other.
class CombatFightPageGroup : public CombatFightPage
{
    VIEW_MODEL(CombatFightPageGroup)
    ROWS(CombatGroupPlayerPanelEntry, members)

public:
    explicit CombatFightPageGroup(ViewModel *parent);

    /// Returns `nullptr` if the member has no panel.
    CombatGroupPlayerPanelEntry *GetGroupCombatPlayerEntry(const FightManager::Fighter &member);

private:
    std::vector<CombatPlayerPanelEntry *> PlayerPanels() override;
    double SlideInSeconds() const override { return 0.25; }
    void ShowFight() override;
    void ShowMembers();
};
