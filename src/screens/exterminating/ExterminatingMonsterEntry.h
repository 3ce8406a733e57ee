#pragma once

#include "data/exterminating/ExterminatingDatabase.h"
#include "ui/Screen.h"

/// A monster that an expert may choose: how likely he does, and the way to it.
class ExterminatingMonsterEntry : public Screen
{
    SCREEN(ExterminatingMonsterEntry)
    WIDGET(button)
    WIDGET(weight)
    WIDGET(levelRequirement)
    WIDGET(loot) ///< opens the table of what it drops

public:
    explicit ExterminatingMonsterEntry(Screen *parent);

    void Setup(const ExterminatingAssignment &assignment, const ExterminatingExpert &expert);

    /// To the monster's lobby, or says what stands in the way.
    static void GoToMonster(const std::string &name);

private:
    void ShowTexts();
    void OnClickLootButton() const;

    const ExterminatingAssignment *assignment = nullptr;
};
