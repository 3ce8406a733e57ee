#include "server/raids/RaidRunMember.h"

RaidRunMember::RaidRunMember(::Player &player)
    : Player(player), MaxHealth(player.GetLevel(Skill::Health)), Health(MaxHealth)
{
}

std::vector<int> RaidRunMember::GetEquippedItemIds() const
{
    auto itemIds = Equipment.ItemIds;
    if (Arrow)
        itemIds.push_back(Arrow->ItemId);
    return itemIds;
}
