#pragma once

#include "screens/combat/CombatPlayerPanelEntry.h"
#include "state/combat/FightManager.h"

/// The panel of a group member in a fight. The local player has one, too.
class CombatGroupPlayerPanelEntry : public CombatPlayerPanelEntry
{
    VIEW_MODEL(CombatGroupPlayerPanelEntry)
    WIDGET(emoji) ///< opens the list of emojis; visible only on the player's own panel

public:
    explicit CombatGroupPlayerPanelEntry(ViewModel *parent);

    void Setup(const FightManager::Fighter &member);
    const FightManager::Fighter &Member() const { return member; }

private:
    /// Returns true if a message's member index refers to this member.
    bool IsMember(std::uint8_t memberIndex) const
    {
        return FightManager::Instance().FindFighter(memberIndex) == member;
    }
    void Refresh();
    void ShowSelf();
    void MoveBar();

    FightManager::Fighter member;
    double attackInterval = 0; ///< in seconds
};
