#include "server/bots/BotNames.h"

#include "engine/GameTime.h"
#include "server/SampleData.h"

ENUM_MEMBERS(BotName, Runa, Eskil, Signe, Tjark, Kelda, Halvard, Sunniva, Torvald)

namespace
{
constexpr int FoodAmount = 500;
constexpr int ArrowAmount = 10'000;

struct BotProperties {
    int Level;       ///< in every skill
    Skill Specialty; ///< skill that is ten levels higher than the others
    std::string Weapon;
    std::string Food;
    int Gold;
};

/// The level, specialty, weapon, food and gold of each bot, in the order of `BotName`.
const BotProperties PropertiesOfBots[] = {
    {10, Skill::Fishing, "bronze_spear", "seared_brookfin", 5'000},
    {15, Skill::Woodcutting, "refined_hazel_bow", "roast_turkey_leg", 12'000},
    {22, Skill::Cooking, "refined_bronze_spear", "smoked_silt_eel", 30'000},
    {30, Skill::Mining, "great_bronze_greatsword", "roast_boar_haunch", 60'000},
    {38, Skill::Foraging, "great_rowan_staff", "boar_burger", 110'000},
    {47, Skill::Smithing, "great_bronze_spear", "roast_lizard_tail", 200'000},
    {58, Skill::Archery, "great_hazel_bow", "grilled_moon_carp", 400'000},
    {72, Skill::Strength, "warden_blade", "roast_dragon_steak", 900'000},
};

void EquipItems(Player &player, const Item &weapon)
{
    player.Equipment.PutOn(weapon);
    for (const auto *name : {"bronze_helm", "bronze_cuirass", "bronze_greaves", "bronze_shield"})
        if (const auto &armour = SampleData::ItemNamed(name);
            player.Equipment.FindReplacedItems(armour).empty())
            player.Equipment.PutOn(armour);
}

void Equip(Player &player, const BotProperties &properties)
{
    for (const auto &[skill, experience] : player.Experiences)
        player.SetLevel(skill, properties.Level + (skill == properties.Specialty ? 10 : 0));
    player.Upgrades.Add(UpgradeType::upgrade_bank_space, properties.Level);
    player.Gold = properties.Gold;
    EquipItems(player, SampleData::ItemNamed(properties.Weapon));
    for (const auto *tool : {"copper_pickaxe", "copper_hatchet", "reed_rod"})
        player.AddItem(SampleData::ItemNamed(tool).ItemId, 1);
}
} // namespace

Player &AddEstablishedPlayer(Players &players, const std::string &name)
{
    auto freeName = name;
    for (int number = 2; players.Find(freeName); ++number)
        freeName = name + std::to_string(number);
    auto &player = players.Add(freeName);
    player.IsVerified = true;
    player.GameMode = GameMode::Default;
    player.LastSeen = GameTime::Now();
    player.Created = player.LastSeen - std::chrono::days(365); // new accounts may not send all items
    return player;
}

Player &FindOrCreateBot(Players &players, BotName name)
{
    const auto username = EnumName(name);
    if (auto *existing = players.FindIf(
            [&](const Player &player) { return player.IsBot() && player.Username.starts_with(username); }))
        return *existing;

    auto &player = AddEstablishedPlayer(players, username);
    player.IsCompanion = true;
    Equip(player, PropertiesOfBots[size_t(name)]);
    AddSupplies(player, name);
    return player;
}

void AddSupplies(Player &bot, BotName name)
{
    const auto &properties = PropertiesOfBots[size_t(name)];
    const int food = SampleData::ItemNamed(properties.Food).ItemId;
    if (const auto missing = FoodAmount - bot.GetItemAmount(food); missing > 0)
        bot.AddItem(food, missing);
    if (bot.Equipment.AmmunitionAmount == 0 && properties.Weapon.ends_with("bow"))
        bot.Equipment.EquipAmmunition(SampleData::ItemNamed("bronze_arrow"), ArrowAmount);
}
