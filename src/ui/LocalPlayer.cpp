#include "data/PlayerFacts.h"

// These functions are not in `data/`, so that the practice server does not link if it forgets to pass a
// player to a rule.

namespace
{
const PlayerFacts defaultPlayer;
const PlayerFacts *localPlayer = &defaultPlayer;
} // namespace

const PlayerFacts &PlayerFacts::Local()
{
    return *localPlayer;
}

void PlayerFacts::SetLocal(const PlayerFacts *player)
{
    localPlayer = player ? player : &defaultPlayer;
}
