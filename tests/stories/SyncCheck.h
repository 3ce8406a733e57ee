#pragma once

#include <functional>
#include <string>
#include <vector>

struct Player;
struct PracticeServer;

/// One part of the check with which every story ends: the client's copy is what the server keeps. A feature
/// adds its own in any source of its story folder:
///
///     const SyncCheck gold("gold", [](const Player &kept, PracticeServer &) {
///         EXPECT_EQ(PlayerData::Instance().Inventory.Gold(), kept.Gold);
///     });
struct SyncCheck {
    using Check = std::function<void(const Player &kept, PracticeServer &server)>;

    SyncCheck(std::string subject, Check check) : Subject(std::move(subject)), ExpectAlike(std::move(check))
    {
        All().push_back(this);
    }
    SyncCheck(const SyncCheck &) = delete;

    static std::vector<const SyncCheck *> &All()
    {
        static std::vector<const SyncCheck *> all;
        return all;
    }

    std::string Subject;
    Check ExpectAlike;
};
