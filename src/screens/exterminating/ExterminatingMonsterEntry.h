#pragma once

#include "data/exterminating/ExterminatingDatabase.h"
#include "ui/Screen.h"

/// A monster that an expert can assign, with the probability. Clicking it opens the monster.
class ExterminatingMonsterEntry : public Screen
{
    SCREEN(ExterminatingMonsterEntry)
    WIDGET(button)
    WIDGET(weight)
    WIDGET(levelRequirement)
    WIDGET(loot) ///< Opens the monster's loot table.

public:
    explicit ExterminatingMonsterEntry(Screen *parent);

    void Setup(const ExterminatingAssignment &assignment, const ExterminatingExpert &expert);

    /// Opens the monster on the combat page, or shows why the player cannot fight it.
    static void GoToMonster(const std::string &name);

private:
    void ShowTexts();
    void OnClickLootButton() const;

    const ExterminatingAssignment *assignment = nullptr;
};
