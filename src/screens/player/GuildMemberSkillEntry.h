#pragma once

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "ui/Rows.h"

/// The level of a clan member, another player or a whole clan in one skill.
class GuildMemberSkillEntry : public ViewModel
{
    VIEW_MODEL(GuildMemberSkillEntry)
    WIDGET(skillName) ///< Icon and name of the skill.
    WIDGET(levelText)

public:
    ::Skill Skill{};
    int Level = 0;

    explicit GuildMemberSkillEntry(ViewModel *parent) : ViewModel(parent) {}

    void Setup(::Skill skill, int level);

    /// Fills `tiles` with one entry per skill and returns the total level. Skills missing in `experiences`
    /// count as level 1.
    static int ShowAll(Rows<GuildMemberSkillEntry> &tiles, const OrderedMap<::Skill, double> &experiences);
};
