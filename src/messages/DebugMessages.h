/*
 * Declares the requests that change game state for testing, such as items, levels, upgrades and
 * statistics. Each struct passes its own message number to GameMessage, and those without fields
 * say all they have to say by their type.
 */
#pragma once

#include "data/Enums.h"
#include "messages/NetworkMessage.h"

/// Requests of the developer tools.

struct DebugAddItemMessage : GameMessage<67> {
    int ItemId = 0;
    int ItemAmount = 0;
};

// The leading :: reaches the global type, because the member has the same name and would otherwise
// hide it.
struct DebugSetLevelMessage : GameMessage<68> {
    ::Skill Skill{};
    int Level = 0;
};

struct DebugClearUpgradeMessage : GameMessage<273> {
    ::UpgradeType UpgradeType{};
};

struct DebugClearAllUpgradeMessage : GameMessage<274> {
};
struct DebugRegeneratDailiesMessage : GameMessage<280> {
};
struct DebugResetRerollsMessage : GameMessage<281> {
};

struct DebugSimulateOfflineProgressionMessage : GameMessage<193> {
    int Hours = 0;
};

struct DebugResetInventoryMessage : GameMessage<315> {
};
struct DebugFillInventoryWithJunkMessage : GameMessage<316> {
};
struct DebugResetClanBossModifiers : GameMessage<336> {
};

// IsPlayer selects whose statistic is meant, and its default of false means the clan's.
struct DebugSetPvmStatMessage : GameMessage<341> {
    PvmStatType StatType{};
    int Value = 0;
    bool IsPlayer = false; ///< if false, changes the clan's statistics
};

struct DebugClearDeviceIdsMessage : GameMessage<237> {
};
