#pragma once

#include <cstdint>
#include <string>

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"

struct GuildEventPlayerState {
    int Completions = 0;
    DateTime PreviousCompletionTime;
};

/// How one of the clan's events stands today. All of them travel as JSON in a text, by their ClanEventType.
struct GuildEvent {
    bool CompletionsMeasuredByGuild = false;
    int MaxCompletions = 0;
    int CooldownMinutes = 0;
    /// For an event that counts for each player by himself.
    OrderedMap<std::string, GuildEventPlayerState> PlayerStates;
    int Completions = 0;
    DateTime PreviousCompletionTime;
    std::uint8_t MembersInParty = 0;
    bool EventIsRunning = false;

    /// What counts for that player: his own state, or else the clan's.
    GuildEventPlayerState StateFor(const std::string &username) const;
    DateTime CooldownEnd(const std::string &username) const;
};

using ClanEventStates = OrderedMap<ClanEventType, GuildEvent>;
