#pragma once

#include "ui/widgets/CostRow.h"

/// The level that a purchase requires in one skill: the player's own level, or the level of the clan. Must be
/// set up again when levels change.
class SkillRequirementEntry : public CostRow
{
public:
    explicit SkillRequirementEntry(ViewModel *parent) : CostRow(parent) {}

    void SetupPlayer(Skill skill, int requirement);
    void SetupClan(Skill skill, int requirement);
};
