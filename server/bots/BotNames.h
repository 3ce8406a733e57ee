#pragma once

#include "server/Players.h"

/// The bots, from the least to the most experienced. If a feature gives a bot a permanent role, the role is
/// noted here, so that conflicting roles go to different bots.
enum class BotName {
    Runa,
    Eskil,   ///< keeps the open group lobby
    Signe,   ///< leads a sample clan
    Tjark,   ///< deputy of Signe's clan
    Kelda,   ///< deputy of the sample clan whose leader is inactive
    Halvard, ///< keeps the open raid lobby
    Sunniva, ///< applies to the group lobbies that players open
    Torvald,
};
template<>
const EnumMembers &MembersOf<BotName>();

/// Adds a player that the server creates itself. The account is registered and a year old. The name gets a
/// number if it is taken.
Player &AddEstablishedPlayer(Players &players, const std::string &name);

/// Returns the bot's player. Creates it, with levels and items, if the world does not have it yet.
Player &FindOrCreateBot(Players &players, BotName name);
