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

/// The events that the game reports for analytics.
namespace AnalyticsManager
{
/// Reports an event and the item that it is about. Currently has no effect, because there is no analytics
/// service.
inline void CreateAnalyticsEvent(AnalyticsEvent, std::string_view = {})
{
}
} // namespace AnalyticsManager
