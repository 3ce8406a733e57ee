#pragma once

#include "screens/inventory/RemotePlayerEquipmentSlot.h"
#include "screens/player/GuildMemberSkillEntry.h"

/// What another player wears, and his levels.
class RemotePlayerPanel : public Screen
{
    SCREEN(RemotePlayerPanel)
    ROWS(RemotePlayerEquipmentSlot, equipment) ///< boots have two places
    ROWS(GuildMemberSkillEntry, skills)

public:
    explicit RemotePlayerPanel(Screen *parent);

    /// Both are JSON. Throws for a text that cannot be read.
    void Setup(std::string_view skillsJson, std::string_view equipmentJson);
    /// Only these skills, in their order.
    void Setup(const OrderedMap<Skill, int> &levels, const std::vector<int> &equippedItems);
};
