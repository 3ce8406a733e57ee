#pragma once

#include "server/bots/Bots.h"
#include "server/clan/Clans.h"

/// Adds clans that players can search for and join. Most of their members are sample players who never sign
/// in.
void AddSampleClans(Clans &clans, Players &players, Bots &bots);
/// Adds more members to the sample clans.
void AddSampleMembers(Clans &clans, Players &players);
/// Corrects the message board of the recommended clan in older worlds, which asks for ore. The longhall needs
/// bronze bars.
void CorrectLonghallRequest(Clans &clans);

/// Returns whether the server created the clan. Such clans get fake cup results, because their members do not
/// play.
bool IsSampleClan(std::string_view name);

/// Makes bots accept invitations to clans. Bots that lead a clan, or are its deputies, also accept
/// applications. Sample clans without an active leader or deputy accept applications automatically.
void AddClanBotActions(Bots &bots, Clans &clans, Players &players);
