#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <utility>
#include <vector>

struct Player;

/// Players who have come together for a group fight, a raid or a clan event. Each type of party derives from
/// this class, and decides which notifications its members get.
class Party
{
public:
    struct Member {
        ::Player *Player;
        bool IsReady = false; ///< not used for the leader
    };

    const size_t MaxMembers;
    /// The members in the order in which they joined. The first one is the leader.
    std::vector<Member> Members;
    // Players who were invited or have applied. They are removed when they join or are rejected.
    std::set<const Player *> Invited, Applicants;
    /// Players who can neither join nor apply.
    std::set<const Player *> Excluded;

    explicit Party(size_t maxMembers) : MaxMembers(maxMembers) {}
    virtual ~Party();

    Player &Leader() const { return *Members.front().Player; }
    bool IsLedBy(const Player &player) const { return &Leader() == &player; }
    bool IsFull() const { return Members.size() >= MaxMembers; }
    /// Returns whether all members except for the leader are ready.
    bool IsReady() const;
    /// Returns `nullptr` if the player is not a member.
    const Member *Find(const Player &player) const;
    Member *Find(const Player &player) { return const_cast<Member *>(std::as_const(*this).Find(player)); }
    std::vector<Player *> Players() const;

    /// Shows the party to applicants for five minutes, or until it is full.
    void Open();
    bool IsOpen() const;
    std::uint8_t MinutesSinceOpening() const;

private:
    std::optional<double> openedAt; ///< when `Open` was called, in seconds on the frame clock
};
