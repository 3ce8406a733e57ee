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

/// All read-only data of the game in one document, as the server delivers it and as this device keeps it.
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
    std::optional<Collection<HolidayEventInfo>> HolidayEventInfoDocument; ///< a game may do without events
    OrderedMap<std::string, std::vector<QuestEntryInfo>> QuestDocuments;
    std::optional<std::vector<ClanBossInfo>> ClanBossInfos;
    std::optional<::ExterminatingInfo> ExterminatingInfo;

    /// Reads the answer of the web API, which arranges the same records differently.
    static std::shared_ptr<ConfigData> FromWebApi(std::string_view text);

    /// The form of this device's copy and of the fallback copy. Null for the text "null".
    static std::shared_ptr<ConfigData> FromStoredText(std::string_view text);
    std::string ToStoredText() const;
};

namespace SettingsDeserializer
{
/// Only the settings of a document in the stored form.
Settings DeserializeSettings(std::string_view jsonResponse);
} // namespace SettingsDeserializer
