#pragma once

#include "screens/inventory/RemotePlayerEquipmentSlot.h"
#include "screens/player/GuildMemberSkillEntry.h"

/// The equipment and skill levels of another player.
class RemotePlayerPanel : public ViewModel
{
    VIEW_MODEL(RemotePlayerPanel)
    ROWS(RemotePlayerEquipmentSlot, equipment)
    ROWS(GuildMemberSkillEntry, skills)

public:
    explicit RemotePlayerPanel(ViewModel *parent);

    /// Reads the skills and the equipment from JSON. Throws an exception if it is invalid.
    void Setup(std::string_view skillsJson, std::string_view equipmentJson);
    /// Shows only the skills in `levels`, in this order.
    void Setup(const OrderedMap<Skill, int> &levels, const std::vector<int> &equippedItems);
};
