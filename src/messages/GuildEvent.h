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

/// Today's state of one of the clan's events. Messages contain the states of all events as a JSON string, by
/// `ClanEventType`.
struct GuildEvent {
    bool CompletionsMeasuredByGuild = false;
    int MaxCompletions = 0;
    int CooldownMinutes = 0;
    /// Only used for events that count the completions of each player separately.
    OrderedMap<std::string, GuildEventPlayerState> PlayerStates;
    int Completions = 0;
    DateTime PreviousCompletionTime;
    std::uint8_t MembersInParty = 0;
    bool EventIsRunning = false;

    /// The state that applies to the player: either the player's own or that of the clan.
    GuildEventPlayerState StateFor(const std::string &username) const;
    DateTime CooldownEnd(const std::string &username) const;
};

using ClanEventStates = OrderedMap<ClanEventType, GuildEvent>;
