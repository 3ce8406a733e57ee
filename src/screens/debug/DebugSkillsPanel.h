#pragma once

#include "data/Enums.h"
#include "screens/debug/DebugNumber.h"
#include "ui/Rows.h"

/// A skill and the level to set it to.
class DebugSkillEntry : public Screen
{
    SCREEN(DebugSkillEntry)
    WIDGET(name)
    CHILD(DebugNumber, level)
    WIDGET(setLevel)

public:
    explicit DebugSkillEntry(Screen *parent);

    void Setup(Skill skill);

private:
    void OnSetLevelButtonPressed() const;

    Skill skill = {};
};

/// Sets the player's levels. The server does the same, and does not answer.
class DebugSkillsPanel : public Screen
{
    SCREEN(DebugSkillsPanel)
    ROWS(DebugSkillEntry, skills)

public:
    using Screen::Screen;

    void Setup();
};
