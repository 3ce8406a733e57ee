/*
 * Maps each kind of game content to a fixed pair of strings, its ContentFace. The mapping is a
 * plain switch without state, and None yields an empty face.
 */
#include "ui/Content.h"

ENUM_MEMBERS(Content, None, Woodcutting, Fishing, Housing, Inventory, Guild, LocalMarket, HomePage, Mining,
             Carpentry, Smelting, Smithing, Combat, Cooking, Foraging, Farming, Leaderboards, PlayerMarket,
             Crafting, Agility, Plundering, Enchanting, Brewing, Raids, Exterminating)

ContentFace FaceOf(Content content)
{
    // There is no default case, so compilers that check switches over enums can warn when a new
    // member has no face yet.
    switch (content) {
    case Content::None:
        break;
    case Content::Woodcutting:
        return {"woodcutting", "axe-in-log"};
    case Content::Fishing:
        return {"fishing", "fishing"};
    case Content::Housing:
        return {"housing", "wood-cabin"};
    case Content::Inventory:
        return {"inventory", "knapsack"};
    // The first string is usually the member's name in snake case, as in LocalMarket and
    // "local_market", but it cannot be derived from it: Guild gives "clan" and HomePage gives
    // "profile".
    case Content::Guild:
        return {"clan", "knight-banner"};
    case Content::LocalMarket:
        return {"local_market", "shop"};
    case Content::HomePage:
        return {"profile", "character"};
    case Content::Mining:
        return {"mining", "mining"};
    case Content::Carpentry:
        return {"carpentry", "hand-saw"};
    case Content::Smelting:
        return {"smelting", "melting-metal"};
    case Content::Smithing:
        return {"smithing", "anvil"};
    case Content::Combat:
        return {"combat", "crossed-swords"};
    case Content::Cooking:
        return {"cooking", "cooking-pot"};
    case Content::Foraging:
        return {"foraging", "mushroom-gills"};
    case Content::Farming:
        return {"farming", "sprout"};
    case Content::Leaderboards:
        return {"leaderboards", "trophy"};
    case Content::PlayerMarket:
        return {"player_market", "trade"};
    case Content::Crafting:
        return {"crafting", "claw-hammer"};
    case Content::Agility:
        return {"agility", "run"};
    case Content::Plundering:
        return {"plundering", "hood"};
    case Content::Enchanting:
        return {"enchanting", "magic-swirl"};
    case Content::Brewing:
        return {"brewing", "standing-potion"};
    case Content::Raids:
        return {"raids", "stone-tower"};
    case Content::Exterminating:
        return {"exterminating", "wolf-trap"};
    }
    // Reached by None, and by a value outside the enum, such as one cast from an unknown number.
    return {};
}
