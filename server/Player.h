#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "messages/AccountMessages.h"

/// What the practice server knows of a player, and keeps while he is away.
struct Player {
    std::string Username;
    std::string Email; ///< empty for a guest, like the password
    std::string PasswordHash;
    std::string CustomId; ///< the device on which a guest began
    DateTime Created;
    bool IsVerified = false;
    ::GameMode GameMode{};
    FTUEStage TutorialStage{};
    OrderedMap<Skill, float> Experiences;
    std::int64_t Gold = 0;
    std::vector<std::optional<NetworkInventoryItem>> Inventory; ///< one for each slot
    std::vector<int> Equipment;
    OrderedMap<PlayerToggleableSetting, bool> Settings;
    DateTime LastSeen; ///< when he last signed out
};

Player NewPlayer(std::string username);

/// What the player's client is told when he signs in.
LoginDataMessage Snapshot(const Player &player);
