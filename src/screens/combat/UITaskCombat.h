#pragma once

#include "screens/skilling/UITask.h"

/// A monster's tile, with its levels and weakness. A click opens the monster's lobby.
class UITaskCombat : public UITask
{
    VIEW_MODEL(UITaskCombat)
    /// The monster's levels, one widget for each skill.
    WIDGET(rigour)
    WIDGET(strength)
    WIDGET(defence)
    WIDGET(health)
    WIDGET(archery)
    WIDGET(magic)
    WIDGET(weakness)
    WIDGET(requirement) ///< text: the key that the boss requires
    WIDGET(gate)        ///< picture of a gate, visible if the boss requires a key
    WIDGET(key)         ///< icon of the key that the boss requires
    WIDGET(loot)        ///< opens the monster's loot table

public:
    UITaskCombat(ViewModel *parent, ::TaskType type, const JobTask &task);

    /// Opens the monster's lobby, a confirmation dialog for using a key, or an error.
    void OnClick() const;

protected:
    void OnPressed() override { OnClick(); }
    void UpdateText() override;

private:
    void ScaleGateAndKey(bool hovered);
};
