#pragma once

#include "screens/skilling/UITask.h"

/// The tile of a monster: how strong it is, and the way into its lobby. A boss's door asks for a key.
///
/// No level bars anybody from a fight.
class UITaskCombat : public UITask
{
    SCREEN(UITaskCombat)
    WIDGET(rigour) ///< the monster's levels, as on the next five
    WIDGET(strength)
    WIDGET(defence)
    WIDGET(health)
    WIDGET(archery)
    WIDGET(magic)
    WIDGET(weakness)
    WIDGET(requirement) ///< the key that its door asks for
    WIDGET(door)        ///< shown for a boss with a key
    WIDGET(key)
    WIDGET(loot) ///< opens the table of what it drops

public:
    UITaskCombat(Screen *parent, ::TaskType type, const JobTask &task);

    /// What a press does: opens the lobby, or says what stands in the way.
    void OnClick() const;

protected:
    void OnPressed() override { OnClick(); }
    void UpdateText() override;

private:
    void ScaleDoor(bool hovered);
};
