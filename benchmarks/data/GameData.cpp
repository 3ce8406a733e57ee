// Measures how long it takes to load a large game data document. Parsing the same text without building the
// game data is measured for comparison.

#include <benchmark/benchmark.h>

#include <cstdio>
#include <ctime>
#include <iostream>

#include "base/Random.h"
#include "data/combat/WeightedItemLoot.h"
#include "data/loading/FullReadonlyDatabase.h"
#include "data/skilling/TaskEstimates.h"

namespace
{
constexpr int WornItems = 5'000;
constexpr int Rounds = 9;

/// Returns an item in JSON, with as many fields as a weapon in the sample data.
JsonObject SampleWeapon(int id)
{
    const auto name = "refined_bronze_spear_" + std::to_string(id);
    return {{"ItemId", id},
            {"Name", name},
            {"DescriptionLocKey", name + "_desc"},
            {"BaseValue", 40 + id},
            {"EquipmentSlot", int(EquipmentSlot::RightHand)},
            {"StrengthBonus", id % 50},
            {"AccuracyBonus", id % 70},
            {"AttackInterval", 2400},
            {"Style", 1},
            {"WeaponType", 2},
            {"WeaponClass", 9},
            {"LevelRequirement", JsonObject{{"Skill", 1}, {"Level", id % 100}}}};
}

std::string WebApiText()
{
    auto document = ParseJson(R"({
        "ClientSettings": {"Settings": {}}, "SharedSettings": {"Settings": {"MaxSkillLevel": 120}},
        "ExterminatingInfo": {}, "Quests": {"all": []}, "ClanBossInfos": []})")
                        .as_object();
    for (const auto *part :
         {"Items", "ShopItems", "Upgrades", "ClanUpgrades", "Houses", "PotionData", "RaidsLevelInfos"})
        document[part] = JsonObject{{"Items", JsonArray()}};
    auto &items = document["Items"].at("Items").as_array();
    for (int id = 1; id <= WornItems; ++id)
        items.push_back(SampleWeapon(id));
    return WriteJson(document);
}

/// Returns the processor time of the fastest round, because other programs may have slowed down the others.
double Milliseconds(auto work)
{
    double fastest = 1e9;
    for (int round = 0; round < Rounds; ++round) {
        const auto start = std::clock();
        work();
        fastest = std::min(fastest, 1000.0 * double(std::clock() - start) / CLOCKS_PER_SEC);
    }
    return fastest;
}

void MeasureLoad(const char *form, const std::string &text,
                 std::shared_ptr<ConfigData> (*read)(std::string_view))
{
    // Converts the text first, because the plain JSON parser does not support ObjectId(…).
    const auto plain = WriteJson(ParseExtendedJson(text));
    const double parserTime = Milliseconds([&] { benchmark::DoNotOptimize(boost::json::parse(plain)); });
    const double loadTime = Milliseconds([&] {
        if (!FullReadonlyDatabase::SetupDatabasesFromConfigData(read(text)))
            throw std::runtime_error("The document does not load");
    });
    std::printf(
        "%-12s %4.1f MB, %zu records: %5.1f ms (wanted: 250) = %.1f x the parser's %.1f ms (wanted: 4)\n",
        form, double(text.size()) / 1e6, ItemDatabase::ItemList.Size(), loadTime, loadTime / parserTime,
        parserTime);
}

void MeasureLoot()
{
    WeightedItemLoot table;
    for (int item = 0; item < 20; ++item)
        table.AddEntry({.ItemId = item, .ItemAmountMin = 1, .ItemAmountMax = 1 + item % 5}, 5);
    const double rolls = Milliseconds([&] {
        for (int roll = 0; roll < 1'000'000; ++roll)
            benchmark::DoNotOptimize(table.GetLoot());
    });
    std::printf("1,000,000 rolls from a loot table with 20 entries: %.1f ms (wanted: 50)\n", rolls);
}

/// Measures how long it takes to estimate the gold per hour from a monster. The estimate rolls loot until
/// enough items have dropped. Drops are so rare here that it makes the maximum number of rolls.
void MeasureGoldEstimate()
{
    std::vector<EnemyLoot> table(20, {.ItemId = EnemyLoot::Nothing, .Weight = 5});
    table[0].ItemId = ItemDatabase::ItemList.begin()->first;
    Random random;
    const double estimate = Milliseconds([&] {
        benchmark::DoNotOptimize(
            TaskEstimates::CalculateEstimatedGoldPerHourFromLoot(table, random, 600, 100));
    });
    std::printf("gold per hour from 1,000,000 attempts: %.1f ms (wanted: 50)\n", estimate);
}
} // namespace

int main()
{
    std::clog.rdbuf(nullptr); // disables the log, because every load writes messages
    const auto text = WebApiText();
    MeasureLoad("web API", text, ConfigData::FromWebApi);
    MeasureLoad("stored form", ConfigData::FromWebApi(text)->ToStoredText(), ConfigData::FromStoredText);
    MeasureLoot();
    MeasureGoldEstimate();
}
