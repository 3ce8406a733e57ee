#pragma once

#include "server/Players.h"

/// The companions, from the newest to the most seasoned. A feature that gives one of them a standing role
/// says so beside his name, so that roles which exclude each other fall to different ones.
enum class BotName {
    Runa,
    Eskil,   ///< keeps the open group lobby
    Signe,   ///< leads a sample clan
    Tjark,   ///< its deputy
    Kelda,   ///< deputy of the clan whose leader is away
    Halvard, ///< keeps the open raid lobby
    Sunniva, ///< asks to join whoever opens his group's lobby
    Torvald,
};
template<>
const EnumMembers &MembersOf<BotName>();

/// Adds somebody whom the server makes up, with an account of some age. In an older world a player may bear
/// the name. He keeps it, and the new one gets a number, too.
Player &AddEstablishedPlayer(Players &players, const std::string &name);

/// The player of that companion. One whom the world lacks is made, with his levels and belongings.
Player &FindOrCreateBot(Players &players, BotName name);
