#include "data/loading/ConfigData.h"

#include "base/Log.h"

TOLERANT_RECORD(Settings, SharedSettings, ClientSettings)
TOLERANT_RECORD(ConfigData, Items, ShopItems, Tasks, Upgrades, ClanUpgrades, Houses, AllSettings, PotionData,
                RaidsLevelInfos, HolidayEventInfoDocument, QuestDocuments, ClanBossInfos, ExterminatingInfo)

/// The format in which the web API sends the shared settings and the client settings.
template<class T>
struct SettingsDocument {
    ObjectId _id;
    std::optional<T> Settings;
};
STRICT_RECORD(SettingsDocument<SharedSettings>, _id, Settings)
STRICT_RECORD(SettingsDocument<ClientSettings>, _id, Settings)

namespace
{
/// A memory pool that is freed as a whole. Freeing the values of a large document one by one would take half
/// as long as parsing it.
using ParserMemory = boost::json::monotonic_resource;

/// Reads the top-level fields of the game data, such as `Items`. Throws `JsonError` if a field is null.
class TopLevel
{
public:
    explicit TopLevel(const Json &json) : object(json.if_object())
    {
        if (!object)
            throw JsonError("the game data is no document");
    }

    const Json *Find(const char *key) const { return object->if_contains(key); }

    template<class T>
    T Require(const char *key) const
    {
        const auto *value = Find(key);
        if (!value)
            throw JsonError("the game data has no " + std::string(key));
        if (value->is_null())
            throw JsonError(std::string(key) + " is null");
        try {
            return ReadRecord<T>(*value);
        } catch (const JsonError &error) {
            throw JsonError(std::string(key) + ": " + error.what());
        }
    }

    template<class T>
    void ReadIfPresent(const char *key, std::optional<T> &value) const
    {
        if (Find(key))
            value = Require<T>(key);
    }

private:
    const JsonObject *object;
};

std::vector<TaskData> ToTaskData(OrderedMap<std::string, std::vector<TaskCollection>> tasks)
{
    std::vector<TaskData> data;
    for (auto &[type, collections] : tasks)
        data.push_back({type, std::move(collections)});
    return data;
}
} // namespace

std::shared_ptr<ConfigData> ConfigData::FromWebApi(std::string_view text)
{
    ParserMemory memory;
    const auto json = ParseExtendedJson(text, &memory);
    const TopLevel document(json);
    auto data = std::make_shared<ConfigData>();
    data->AllSettings.emplace();
    data->AllSettings->ClientSettings =
        document.Require<SettingsDocument<ClientSettings>>("ClientSettings").Settings;
    data->AllSettings->SharedSettings =
        document.Require<SettingsDocument<SharedSettings>>("SharedSettings").Settings;
    data->Tasks.emplace();
    if (document.Find("Tasks"))
        data->Tasks =
            ToTaskData(document.Require<OrderedMap<std::string, std::vector<TaskCollection>>>("Tasks"));
    data->ExterminatingInfo = document.Require<::ExterminatingInfo>("ExterminatingInfo");
    Log::Info("Config data document exterminating info: " + WriteJson(*document.Find("ExterminatingInfo")));

    document.ReadIfPresent("Items", data->Items);
    document.ReadIfPresent("ShopItems", data->ShopItems);
    document.ReadIfPresent("Upgrades", data->Upgrades);
    document.ReadIfPresent("ClanUpgrades", data->ClanUpgrades);
    document.ReadIfPresent("Houses", data->Houses);
    document.ReadIfPresent("PotionData", data->PotionData);
    document.ReadIfPresent("RaidsLevelInfos", data->RaidsLevelInfos);
    document.ReadIfPresent("HolidayEventInfoDocument", data->HolidayEventInfoDocument);
    data->QuestDocuments = document.Require<OrderedMap<std::string, std::vector<QuestEntryInfo>>>("Quests");
    data->ClanBossInfos = document.Require<std::vector<ClanBossInfo>>("ClanBossInfos");
    return data;
}

std::shared_ptr<ConfigData> ConfigData::FromStoredText(std::string_view text)
{
    ParserMemory memory;
    const auto json = ParseExtendedJson(text, &memory);
    return json.is_null() ? nullptr : std::make_shared<ConfigData>(ReadRecord<ConfigData>(json));
}

std::string ConfigData::ToStoredText() const
{
    return WriteRecord(*this);
}

Settings SettingsDeserializer::DeserializeSettings(std::string_view storedText)
{
    return TopLevel(ParseExtendedJson(storedText)).Require<Settings>("AllSettings");
}
