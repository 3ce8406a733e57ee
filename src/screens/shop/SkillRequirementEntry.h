#pragma once

#include "ui/widgets/CostRow.h"

/// A skill level that is required for a purchase, either of the player or of the clan. Must be set up again
/// when levels change.
class SkillRequirementEntry : public CostRow
{
public:
    explicit SkillRequirementEntry(ViewModel *parent) : CostRow(parent) {}

    void SetupPlayer(Skill skill, int requirement);
    void SetupClan(Skill skill, int requirement);
};
