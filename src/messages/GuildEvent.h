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

/// The state of one type of clan event today. Messages contain the states of all types as a JSON string.
struct GuildEvent {
    bool CompletionsMeasuredByGuild = false;
    int MaxCompletions = 0;
    int CooldownMinutes = 0;
    /// The states by player name. Only used if the event counts the completions of each player separately.
    OrderedMap<std::string, GuildEventPlayerState> PlayerStates;
    int Completions = 0;
    DateTime PreviousCompletionTime;
    std::uint8_t MembersInParty = 0;
    bool EventIsRunning = false;

    /// The completions that count for the player: the player's own, or those of the whole clan if the event
    /// counts them together.
    GuildEventPlayerState GetCompletionStateFor(const std::string &username) const;
    DateTime CooldownEnd(const std::string &username) const;
};

using ClanEventStates = OrderedMap<ClanEventType, GuildEvent>;
