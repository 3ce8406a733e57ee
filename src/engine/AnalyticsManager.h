#pragma once

#include <string_view>

enum class AnalyticsEvent {
    ad_watched,
    boss_defeated_group,
    boss_defeated_solo,
    clan_created,
    clan_deleted,
    clan_joined,
    clan_left,
    clan_upgrade_purchased,
    item_enchanted_continued,
    item_enchanted_initial,
    item_refined,
    player_finished_minigame,
    player_shop_listed_item,
    treasure_chest_opened,
    treasure_chest_opened_multiple,
    tutorial_completed,
    tutorial_skipped,
    upgrade_purchased,
};

/// Where the game tells what players do. Nobody collects it.
namespace AnalyticsManager
{
/// Without an item, the name of the event stands for it.
inline void CreateAnalyticsEvent(AnalyticsEvent, std::string_view = {})
{
}
} // namespace AnalyticsManager
