#pragma once

#include "data/Enums.h"
#include "screens/debug/DebugNumber.h"
#include "ui/Rows.h"

/// Sets the player's level in one skill.
class DebugSkillEntry : public ViewModel
{
    VIEW_MODEL(DebugSkillEntry)
    WIDGET(name)
    CHILD(DebugNumber, level)
    WIDGET(setLevel)

public:
    explicit DebugSkillEntry(ViewModel *parent);

    void Setup(Skill skill);

private:
    void OnSetLevelButtonPressed() const;

    Skill skill = {};
};

/// Developer tools for the player's levels. The server applies the same changes without a response.
class DebugSkillsPanel : public ViewModel
{
    VIEW_MODEL(DebugSkillsPanel)
    ROWS(DebugSkillEntry, skills)

public:
    using ViewModel::ViewModel;

    void Setup();
};
