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

/// A group of players who fight a monster together, with each member's damage, kills and loot. The object can
/// be kept after the group is dissolved, for example to show the results.
///
/// The server's messages identify members by index, so the order of the members must be the same as on the
/// server. Indices change when a member leaves. So store a `Member` and not an index.
class CombatTeam
{
public:
    using Member = std::shared_ptr<CombatTeamPlayer>;

    /// The statistics of a group member.
    struct GroupMemberInfoRaw {
        int DamageDealt = 0;
        int DamageTaken = 0;
        int Kills = 0;
        int LootCredits = 0;
        LootBag LootedItems;
    };

    Event<const std::string &, int> OnPlayerDealtDamage;
    Event<const std::string &, int> OnPlayerTookDamage;
    /// Raised after a kill. Passes the name of the member who receives the loot. Empty if there is no loot.
    Event<const std::string &> OnPlayerReceivedKill;
    /// Raised for each loot drop, also if a kill has several. Passes the receiver's name.
    Event<const std::string &> OnPlayerReceivedLootCredit;
    Event<const std::string &, const ItemChange &> OnPlayerReceivedLoot;

    const JobTask &Task;
    int TotalKills = 0;
    /// How often the clan's `Yoink` upgrade has saved a boss key or a chest.
    int YoinkProcs = 0;

    CombatTeam(const std::vector<CombatTeamPlayer> &members, const JobTask &task);

    /// The members. The first one is the leader.
    const std::vector<Member> &Members() const { return members; }
    void AddMember(Member member);
    /// Removes the member and the member's statistics. The index of each following member decreases by 1.
    void RemoveMember(const Member &member);
    /// Removes the member, but keeps the member's statistics for the results of the fight.
    void RemoveDuringFight(const Member &member);

    /// Updates the health, equipment and attack interval of the members in `stats`.
    void UpdateStats(const std::vector<CombatTeamPlayer> &stats);

    Member Find(std::string_view username) const; ///< Returns `nullptr` if no member has this name.
    Member TryGetCombatTeamPlayer(std::uint8_t memberIndex) const;
    /// The local player's index in the group, by which messages identify the player. 255 if the player is not
    /// a member.
    std::uint8_t GetLocalPlayerId() const;
    bool LocalPlayerIsTeamLeader() const { return GetLocalPlayerId() == 0; }

    /// The member's damage, kills and loot. All values are 0 if the name is unknown.
    const GroupMemberInfoRaw &StatisticsOf(const std::string &username) const;
    void AddDamageDealt(const std::string &username, int damage);
    void AddDamageTaken(const std::string &username, int damage);
    /// Adds an item to the member's loot, and calls `GiveLootCredit`.
    void AddLootedItem(const std::string &username, const Item &item, int amount);
    /// Adds one to the member's number of loot drops.
    void GiveLootCredit(const std::string &username);
    /// Adds a kill to the group's total and, if a username is given, to the member's kills.
    void GiveKillCredit(const std::string &username = "");

private:
    void UpdateMemberIndices();

    std::vector<Member> members;
    OrderedMap<std::string, GroupMemberInfoRaw> statistics;
};
