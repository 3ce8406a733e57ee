#pragma once

#include "data/exterminating/ExterminatingDatabase.h"
#include "ui/ViewModel.h"

/// A monster that the player may get as the next assignment, with its probability. A click opens the
/// monster's lobby.
class ExterminatingMonsterEntry : public ViewModel
{
    VIEW_MODEL(ExterminatingMonsterEntry)
    WIDGET(button)
    WIDGET(weight)
    WIDGET(levelRequirement)
    WIDGET(loot) ///< Opens the monster's loot table.

public:
    explicit ExterminatingMonsterEntry(ViewModel *parent);

    void Setup(const ExterminatingAssignment &assignment, const ExterminatingExpert &expert);

    /// Opens the monster's lobby, or shows why the player cannot fight the monster.
    static void GoToMonster(const std::string &name);

private:
    void ShowTexts();
    void OnClickLootButton() const;

    const ExterminatingAssignment *assignment = nullptr;
};
