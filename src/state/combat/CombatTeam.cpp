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
    infos.Set(member->Username, {});
    members.push_back(std::move(member));
    Number();
}

void CombatTeam::RemoveMember(const Member &member)
{
    if (std::ranges::count(members, member) == 0)
        return;
    infos.Remove(member->Username);
    RemoveDuringFight(member);
}

void CombatTeam::RemoveDuringFight(const Member &member)
{
    std::erase(members, Member(member));
    Number();
}

void CombatTeam::Number()
{
    for (size_t place = 0; place < members.size(); ++place)
        members[place]->MemberIndex = std::uint8_t(place);
}

void CombatTeam::ReadStats(const std::vector<CombatTeamPlayer> &stats)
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
    const auto found = std::ranges::find(members, username,
                                         [](const Member &one) -> std::string_view { return one->Username; });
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

const CombatTeam::GroupMemberInfoRaw &CombatTeam::InfoOf(const std::string &username) const
{
    static const GroupMemberInfoRaw nothing;
    const auto *info = infos.Find(username);
    return info ? *info : nothing;
}

void CombatTeam::AddDamageDealt(const std::string &username, int damage)
{
    if (auto *info = infos.Find(username)) {
        info->DamageDealt += damage;
        OnPlayerDealtDamage(username, damage);
    }
}

void CombatTeam::AddDamageTaken(const std::string &username, int damage)
{
    if (auto *info = infos.Find(username)) {
        info->DamageTaken += damage;
        OnPlayerTookDamage(username, damage);
    }
}

void CombatTeam::AddLootedItem(const std::string &username, const Item &item, int amount)
{
    auto *info = infos.Find(username);
    if (!info)
        return;
    info->LootedItems.Add(item.ItemId, amount);
    OnPlayerReceivedLoot(username, {item.ItemId, amount});
    GiveLootCredit(username);
}

void CombatTeam::GiveLootCredit(const std::string &username)
{
    if (auto *info = infos.Find(username)) {
        ++info->LootCredits;
        OnPlayerReceivedLootCredit(username);
    }
}

void CombatTeam::GiveKillCredit(const std::string &username)
{
    auto *info = infos.Find(username);
    if (!info && !username.empty())
        return;
    if (info)
        ++info->Kills;
    ++TotalKills;
    OnPlayerReceivedKill(username);
}
