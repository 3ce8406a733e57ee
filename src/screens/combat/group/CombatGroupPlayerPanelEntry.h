#pragma once

#include "screens/combat/CombatPlayerPanelEntry.h"
#include "state/combat/FightManager.h"

/// A member of the player's group in their fight; one of them is the player himself.
class CombatGroupPlayerPanelEntry : public CombatPlayerPanelEntry
{
    SCREEN(CombatGroupPlayerPanelEntry)
    WIDGET(emoji) ///< the player picks one for the others to see

public:
    explicit CombatGroupPlayerPanelEntry(Screen *parent);

    void Setup(const FightManager::Fighter &member);
    const FightManager::Fighter &Member() const { return member; }

private:
    /// Whether a message speaks of him.
    bool Is(std::uint8_t place) const { return FightManager::Instance().FindFighter(place) == member; }
    void Refresh();
    void ShowSelf();
    void MoveBar();

    FightManager::Fighter member;
    double attackInterval = 0; ///< in seconds
};
