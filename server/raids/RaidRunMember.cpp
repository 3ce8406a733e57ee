#include "server/raids/RaidRunMember.h"

RaidRunMember::RaidRunMember(::Player &player)
    : Player(player), MaxHealth(player.GetLevel(Skill::Health)), Health(MaxHealth)
{
}

std::vector<int> RaidRunMember::GetEquippedItemIds() const
{
    auto worn = Equipment.ItemIds;
    if (Arrow)
        worn.push_back(Arrow->ItemId);
    return worn;
}
