#pragma once

#include "server/Players.h"

/// The bots, from the least to the most experienced. Permanent roles are noted here, so that no bot gets
/// conflicting roles.
enum class BotName {
    Runa,
    Eskil,   ///< always has an open group lobby
    Signe,   ///< leads a sample clan
    Tjark,   ///< deputy of Signe's clan
    Kelda,   ///< deputy of another sample clan, whose leader is inactive
    Halvard, ///< always has an open raid lobby
    Sunniva, ///< asks to join the group lobbies that players open
    Torvald,
};
template<>
const EnumMembers &MembersOf<BotName>();

/// Adds a player that the server creates itself, with a registered account that is a year old. If the name is
/// taken, a number is added to it.
Player &AddEstablishedPlayer(Players &players, const std::string &name);

/// Returns the bot's player. Creates it, with levels and items, if the world does not have it yet.
Player &FindOrCreateBot(Players &players, BotName name);
/// Replaces the food and the arrows that the bot has used up in fights.
void AddSupplies(Player &bot, BotName name);
