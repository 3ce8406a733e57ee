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

/// Analytics events of the game. They are not sent anywhere.
namespace AnalyticsManager
{
/// Does nothing. The second argument is the item that the event is about.
inline void CreateAnalyticsEvent(AnalyticsEvent, std::string_view = {})
{
}
} // namespace AnalyticsManager
