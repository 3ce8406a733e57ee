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

/// Who fights together, against whom, and what each of them has achieved since the group was formed. Others
/// may keep it after the group is gone.
///
/// The order of the members is the contract with the server: its messages name a member by his place. A
/// member's object stays the same while he is there, so whatever waits keeps that and not his place.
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
    /// The name is empty for a kill without loot, which counts for nobody.
    Event<const std::string &> OnPlayerReceivedKill;
    Event<const std::string &> OnPlayerReceivedLootCredit;
    Event<const std::string &, const ItemChange &> OnPlayerReceivedLoot;

    const JobTask &Task;
    int TotalKills = 0;
    /// How often the clan's upgrade has saved a key or a chest.
    int YoinkProcs = 0;

    CombatTeam(const std::vector<CombatTeamPlayer> &members, const JobTask &task);

    /// The first one leads.
    const std::vector<Member> &Members() const { return members; }
    void AddMember(Member member);
    /// The others close up.
    void RemoveMember(const Member &member);
    /// The same in a fight: what he has achieved stays.
    void RemoveDuringFight(const Member &member);

    /// Health, gear and speed of those whom it names, as their fight begins.
    void ReadStats(const std::vector<CombatTeamPlayer> &stats);

    /// Null when nobody has that name, or that place.
    Member Find(std::string_view username) const;
    Member TryGetCombatTeamPlayer(std::uint8_t memberIndex) const;
    /// 255 when the player is no member.
    std::uint8_t GetLocalPlayerId() const;
    bool LocalPlayerIsTeamLeader() const { return GetLocalPlayerId() == 0; }

    /// All zero for a name without a record. What such a one does is not counted either.
    const GroupMemberInfoRaw &InfoOf(const std::string &username) const;
    void AddDamageDealt(const std::string &username, int damage);
    void AddDamageTaken(const std::string &username, int damage);
    /// Gives a loot credit, too.
    void AddLootedItem(const std::string &username, const Item &item, int amount);
    void GiveLootCredit(const std::string &username);
    /// Without a name only the total grows.
    void GiveKillCredit(const std::string &username = "");

private:
    void Number();

    std::vector<Member> members;
    OrderedMap<std::string, GroupMemberInfoRaw> infos;
};
