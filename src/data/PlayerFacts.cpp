#include "data/PlayerFacts.h"

namespace
{
const PlayerFacts nobody;
const PlayerFacts *local = &nobody;
} // namespace

const OrderedMap<int, std::vector<Skill>> &PlayerFacts::GetEnchantments() const
{
    static const OrderedMap<int, std::vector<Skill>> none;
    return none;
}

const PlayerFacts &PlayerFacts::Local()
{
    return *local;
}

void PlayerFacts::SetLocal(const PlayerFacts *player)
{
    local = player ? player : &nobody;
}
