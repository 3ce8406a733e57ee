#pragma once

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "ui/Rows.h"

/// Another player's level in a skill, or a clan's.
class GuildMemberSkillEntry : public Screen
{
    SCREEN(GuildMemberSkillEntry)
    WIDGET(icon) ///< its text names the skill
    WIDGET(levelText)

public:
    ::Skill Skill{};
    int Level = 0;

    explicit GuildMemberSkillEntry(Screen *parent) : Screen(parent) {}

    void Setup(::Skill skill, int level);

    /// One for each skill that can be trained. Those of which nothing is known count as level 1. Answers the
    /// sum of the levels.
    static int ShowAll(Rows<GuildMemberSkillEntry> &tiles, const OrderedMap<::Skill, double> &experiences);
};
