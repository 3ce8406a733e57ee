#pragma once

#include <memory>

#include "data/clan/HouseDatabase.h"
#include "data/clanevents/ClanBossDatabase.h"
#include "data/exterminating/ExterminatingDatabase.h"
#include "data/holiday/HolidayEventDatabase.h"
#include "data/items/ItemDatabase.h"
#include "data/player/PotionDataDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/quests/QuestDatabase.h"
#include "data/raids/RaidsDatabases.h"
#include "data/settings/SettingsDatabase.h"
#include "data/shop/ShopDatabase.h"
#include "data/skilling/TaskDatabase.h"

struct Settings {
    std::optional<::SharedSettings> SharedSettings;
    std::optional<::ClientSettings> ClientSettings;
};

/// All read-only game data in one document. It comes from the server, and the client caches it.
struct ConfigData {
    std::optional<Collection<Item>> Items;
    std::optional<Collection<ShopItem>> ShopItems;
    std::optional<std::vector<TaskData>> Tasks;
    std::optional<Collection<Upgrade>> Upgrades;
    std::optional<Collection<Upgrade>> ClanUpgrades;
    std::optional<Collection<House>> Houses;
    std::optional<Settings> AllSettings;
    std::optional<Collection<::PotionData>> PotionData;
    std::optional<Collection<RaidsLevelInfo>> RaidsLevelInfos;
    std::optional<Collection<HolidayEventInfo>> HolidayEventInfoDocument; ///< the game works without it
    OrderedMap<std::string, std::vector<QuestEntryInfo>> QuestDocuments;
    std::optional<std::vector<ClanBossInfo>> ClanBossInfos;
    std::optional<::ExterminatingInfo> ExterminatingInfo;

    /// Parses the response of the web API, which arranges the records differently from the cached file.
    static std::shared_ptr<ConfigData> FromWebApi(std::string_view text);

    /// Parses the text of the cached file, or the response of the fallback server. Returns `nullptr` for the
    /// text "null".
    static std::shared_ptr<ConfigData> FromStoredText(std::string_view text);
    std::string ToStoredText() const;
};

namespace SettingsDeserializer
{
/// Reads only the settings from game data in the format of `ConfigData::ToStoredText`.
Settings DeserializeSettings(std::string_view storedText);
} // namespace SettingsDeserializer
