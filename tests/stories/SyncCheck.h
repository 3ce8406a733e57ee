#pragma once

#include <functional>
#include <string>
#include <vector>

struct Player;
struct PracticeServer;

/// Compares one part of the client's state with the server's. Runs at the end of every story that ends while
/// a player is signed in. A feature adds its own check in any source file of its test folder:
///
///     const SyncCheck gold("gold", [](const Player &serverPlayer, PracticeServer &) {
///         EXPECT_EQ(PlayerData::Instance().Inventory.Gold(), serverPlayer.Gold);
///     });
struct SyncCheck {
    using Check = std::function<void(const Player &serverPlayer, PracticeServer &server)>;

    SyncCheck(std::string subject, Check check) : Subject(std::move(subject)), Compare(std::move(check))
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
    Check Compare;
};
