#include "state/raids/RunningRaid.h"

#include <algorithm>

#include "base/Log.h"

int RunningRaid::EnemiesDefeated() const
{
    return int(std::ranges::count_if(Enemies, [](const RaidEnemy &enemy) { return enemy.Health <= 0; }));
}

int RunningRaid::CountPlayersDoing(TaskType activity) const
{
    return int(std::ranges::count_if(Players, [&](const Member &player) {
        return player->Activity && player->Activity->TaskType == activity;
    }));
}

RunningRaid::Member RunningRaid::Find(std::string_view username) const
{
    const auto found =
        std::ranges::find_if(Players, [&](const Member &player) { return player->Username == username; });
    if (found != Players.end())
        return *found;
    Log::Error("Could not find player with username " + std::string(username));
    return nullptr;
}

RunningRaid::Member RunningRaid::FindByIndex(size_t index) const
{
    if (index < Players.size())
        return Players[index];
    Log::Error("The raid has no member with the index " + std::to_string(index));
    return nullptr;
}

RunningRaid::Member RunningRaid::Self() const
{
    const auto index = GetIndexOfLocalPlayer();
    return index < Players.size() ? Players[index] : nullptr;
}

size_t RunningRaid::GetIndexOfLocalPlayer() const
{
    const auto self =
        std::ranges::find_if(Players, [](const Member &player) { return player->IsLocalPlayer(); });
    return size_t(self - Players.begin());
}
