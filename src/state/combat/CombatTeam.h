#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/Event.h"
#include "base/OrderedMap.h"
#include "data/combat/LootBag.h"
#include "messages/PayloadRecords.h"

struct Item;
struct JobTask;

/// A group of players who fight a monster together, with each member's damage, kills and loot. Can be kept
/// after the group is dissolved, for example to show the results.
///
/// The order of the members has to match the server's, because its messages identify a member by index.
/// Indices change when a member leaves, so store a `Member` and not its index.
class CombatTeam
{
public:
    using Member = std::shared_ptr<CombatTeamPlayer>;

    struct GroupMemberInfoRaw {
        int DamageDealt = 0;
        int DamageTaken = 0;
        int Kills = 0;
        int LootCredits = 0;
        LootBag LootedItems;
    };

    Event<const std::string &, int> OnPlayerDealtDamage;
    Event<const std::string &, int> OnPlayerTookDamage;
    /// The name is empty for a kill without loot, which is credited to no member.
    Event<const std::string &> OnPlayerReceivedKill;
    Event<const std::string &> OnPlayerReceivedLootCredit;
    Event<const std::string &, const ItemChange &> OnPlayerReceivedLoot;

    const JobTask &Task;
    int TotalKills = 0;
    /// How often the clan upgrade has saved a boss key or a chest.
    int YoinkProcs = 0;

    CombatTeam(const std::vector<CombatTeamPlayer> &members, const JobTask &task);

    /// The first member is the leader.
    const std::vector<Member> &Members() const { return members; }
    void AddMember(Member member);
    /// Removes the member and the member's statistics. The indices of the following members decrease by 1.
    void RemoveMember(const Member &member);
    /// Removes the member but keeps the member's statistics for the fight's results.
    void RemoveDuringFight(const Member &member);

    /// Updates the health, equipment and attack interval of the listed members.
    void ReadStats(const std::vector<CombatTeamPlayer> &stats);

    /// Returns `nullptr` if there is no such member.
    Member Find(std::string_view username) const;
    Member TryGetCombatTeamPlayer(std::uint8_t memberIndex) const;
    /// The local player's index, or 255 if the player is not a member.
    std::uint8_t GetLocalPlayerId() const;
    bool LocalPlayerIsTeamLeader() const { return GetLocalPlayerId() == 0; }

    /// The member's statistics. All zero if the name is unknown.
    const GroupMemberInfoRaw &InfoOf(const std::string &username) const;
    void AddDamageDealt(const std::string &username, int damage);
    void AddDamageTaken(const std::string &username, int damage);
    /// Also adds a loot credit.
    void AddLootedItem(const std::string &username, const Item &item, int amount);
    void GiveLootCredit(const std::string &username);
    /// Without a username, only the total number of kills increases.
    void GiveKillCredit(const std::string &username = "");

private:
    void UpdateMemberIndices();

    std::vector<Member> members;
    OrderedMap<std::string, GroupMemberInfoRaw> statistics;
};
