#include "ui/navigation/Content.h"

ENUM_MEMBERS(Content, None, Woodcutting, Fishing, Housing, Inventory, Guild, LocalMarket, HomePage, Mining,
             Carpentry, Smelting, Smithing, Combat, Cooking, Foraging, Farming, Leaderboards, PlayerMarket,
             Crafting, Agility, Plundering, Enchanting, Brewing, Raids, Exterminating)

namespace
{
constexpr std::pair<Content, PageInfo> pages[] = {
    {Content::Woodcutting, {"woodcutting", "axe-in-log", "coast"}},
    {Content::Fishing, {"fishing", "fishing", "coast"}},
    {Content::Housing, {"housing", "wood-cabin", "harbour"}},
    {Content::Inventory, {"inventory", "knapsack", "harbour"}},
    {Content::Guild, {"clan", "knight-banner", "harbour"}},
    {Content::LocalMarket, {"local_market", "shop", "harbour"}},
    {Content::HomePage, {"profile", "character", "harbour"}},
    {Content::Mining, {"mining", "mining", "coast"}},
    {Content::Carpentry, {"carpentry", "hand-saw", "hearth"}},
    {Content::Smelting, {"smelting", "melting-metal", "hearth"}},
    {Content::Smithing, {"smithing", "anvil", "hearth"}},
    {Content::Combat, {"combat", "crossed-swords", "dusk"}},
    {Content::Cooking, {"cooking", "cooking-pot", "hearth"}},
    {Content::Foraging, {"foraging", "mushroom-gills", "coast"}},
    {Content::Farming, {"farming", "sprout", "coast"}},
    {Content::Leaderboards, {"leaderboards", "trophy", "harbour"}},
    {Content::PlayerMarket, {"player_market", "trade", "harbour"}},
    {Content::Crafting, {"crafting", "claw-hammer", "hearth"}},
    {Content::Agility, {"agility", "run", "dusk"}},
    {Content::Plundering, {"plundering", "hood", "dusk"}},
    {Content::Enchanting, {"enchanting", "magic-swirl", "hearth"}},
    {Content::Brewing, {"brewing", "standing-potion", "hearth"}},
    {Content::Raids, {"raids", "stone-tower", "dusk"}},
    {Content::Exterminating, {"exterminating", "wolf-trap", "dusk"}},
};
} // namespace

PageInfo GetPageInfo(Content content)
{
    const auto page = std::ranges::find(pages, content, &std::pair<Content, PageInfo>::first);
    return page == std::end(pages) ? PageInfo() : page->second;
}
