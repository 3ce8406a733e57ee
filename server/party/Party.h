#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <utility>
#include <vector>

struct Player;

/// Players who have come together for something: a group's fight, a raid, a clan's boss. Each kind derives
/// from this, and decides what its members are told.
class Party
{
public:
    struct Member {
        ::Player *Player;
        bool IsReady = false; ///< the leader has no mark
    };

    const size_t MaxMembers;
    /// In the order in which they came. The first one leads.
    std::vector<Member> Members;
    // Until they come in or are refused, and as long as the party lasts.
    std::set<const Player *> Invited, Applicants;
    /// They may neither come nor apply.
    std::set<const Player *> Excluded;

    explicit Party(size_t maxMembers) : MaxMembers(maxMembers) {}
    virtual ~Party();

    Player &Leader() const { return *Members.front().Player; }
    bool IsLedBy(const Player &player) const { return &Leader() == &player; }
    bool IsFull() const { return Members.size() >= MaxMembers; }
    /// All but the leader are marked.
    bool IsReady() const;
    /// Null for somebody else.
    const Member *Find(const Player &player) const;
    Member *Find(const Player &player) { return const_cast<Member *>(std::as_const(*this).Find(player)); }
    std::vector<Player *> Players() const;

    /// Its leader calls for applicants. From then on it is listed for a while, or until it is full.
    void Open();
    bool IsOpen() const;
    std::uint8_t MinutesSinceOpening() const;

private:
    std::optional<double> openedAt; ///< by the frame clock
};
