#include "state/combat/CombatTeam.h"

#include <algorithm>
#include <limits>

#include "data/items/Item.h"
#include "state/player/PlayerData.h"

CombatTeam::CombatTeam(const std::vector<CombatTeamPlayer> &members, const JobTask &task) : Task(task)
{
    for (const auto &member : members)
        AddMember(std::make_shared<CombatTeamPlayer>(member));
}

void CombatTeam::AddMember(Member member)
{
    if (std::ranges::count(members, member) > 0)
        return;
    statistics.Set(member->Username, {});
    members.push_back(std::move(member));
    UpdateMemberIndices();
}

void CombatTeam::RemoveMember(const Member &member)
{
    if (std::ranges::count(members, member) == 0)
        return;
    statistics.Remove(member->Username);
    RemoveDuringFight(member);
}

void CombatTeam::RemoveDuringFight(const Member &member)
{
    std::erase(members, Member(member));
    UpdateMemberIndices();
}

void CombatTeam::UpdateMemberIndices()
{
    for (size_t index = 0; index < members.size(); ++index)
        members[index]->MemberIndex = std::uint8_t(index);
}

void CombatTeam::UpdateStats(const std::vector<CombatTeamPlayer> &stats)
{
    for (const auto &record : stats)
        if (const auto member = Find(record.Username)) {
            member->CurrentHealth = record.CurrentHealth;
            member->MaxHealth = record.MaxHealth;
            member->EquippedItems = record.EquippedItems;
            member->AttackIntervalMS = record.AttackIntervalMS;
        }
}

CombatTeam::Member CombatTeam::Find(std::string_view username) const
{
    const auto found = std::ranges::find(
        members, username, [](const Member &member) -> std::string_view { return member->Username; });
    return found == members.end() ? nullptr : *found;
}

CombatTeam::Member CombatTeam::TryGetCombatTeamPlayer(std::uint8_t memberIndex) const
{
    return memberIndex < members.size() ? members[memberIndex] : nullptr;
}

std::uint8_t CombatTeam::GetLocalPlayerId() const
{
    const auto self = Find(PlayerData::Instance().Username);
    return self ? self->MemberIndex : std::numeric_limits<std::uint8_t>::max();
}

const CombatTeam::GroupMemberInfoRaw &CombatTeam::StatisticsOf(const std::string &username) const
{
    static const GroupMemberInfoRaw noStatistics;
    const auto *info = statistics.Find(username);
    return info ? *info : noStatistics;
}

void CombatTeam::AddDamageDealt(const std::string &username, int damage)
{
    if (auto *info = statistics.Find(username)) {
        info->DamageDealt += damage;
        OnPlayerDealtDamage(username, damage);
    }
}

void CombatTeam::AddDamageTaken(const std::string &username, int damage)
{
    if (auto *info = statistics.Find(username)) {
        info->DamageTaken += damage;
        OnPlayerTookDamage(username, damage);
    }
}

void CombatTeam::AddLootedItem(const std::string &username, const Item &item, int amount)
{
    auto *info = statistics.Find(username);
    if (!info)
        return;
    info->LootedItems.Add(item.ItemId, amount);
    OnPlayerReceivedLoot(username, {item.ItemId, amount});
    GiveLootCredit(username);
}

void CombatTeam::GiveLootCredit(const std::string &username)
{
    if (auto *info = statistics.Find(username)) {
        ++info->LootCredits;
        OnPlayerReceivedLootCredit(username);
    }
}

void CombatTeam::GiveKillCredit(const std::string &username)
{
    auto *info = statistics.Find(username);
    if (!info && !username.empty())
        return;
    if (info)
        ++info->Kills;
    ++TotalKills;
    OnPlayerReceivedKill(username);
}
