#pragma once

#include "ui/widgets/CostRow.h"

/// A level that something for sale asks for, of the player or of his clan. Whoever shows it sets it up again
/// when levels change.
class SkillRequirementEntry : public CostRow
{
public:
    explicit SkillRequirementEntry(Screen *parent) : CostRow(parent) {}

    void SetupPlayer(Skill skill, int requirement);
    void SetupClan(Skill skill, int requirement);
};
