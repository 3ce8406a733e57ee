/*
 * Works out which completions, and so which cooldown, apply to one player in a clan event.
 */
#include "messages/GuildEvent.h"

#include "base/MapValues.h"
#include "base/Record.h"

MESSAGE_RECORD(GuildEventPlayerState, Completions, PreviousCompletionTime)
MESSAGE_RECORD(GuildEvent, CompletionsMeasuredByGuild, MaxCompletions, CooldownMinutes, PlayerStates,
               Completions, PreviousCompletionTime, MembersInParty, EventIsRunning)

GuildEventPlayerState GuildEvent::GetCompletionStateFor(const std::string &username) const
{
    // The choice rests on `PlayerStates` alone, not on `CompletionsMeasuredByGuild`: a player
    // without an entry gets the event's shared values.
    return ValueOr(PlayerStates, username, {Completions, PreviousCompletionTime});
}

DateTime GuildEvent::CooldownEnd(const std::string &username) const
{
    // With `CooldownMinutes` at 30, a completion at 10:00 gives 10:30.
    return GetCompletionStateFor(username).PreviousCompletionTime + std::chrono::minutes(CooldownMinutes);
}
