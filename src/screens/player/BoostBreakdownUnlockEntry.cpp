#include "screens/player/BoostBreakdownUnlockEntry.h"

#include "data/clan/HouseDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/skilling/JobTask.h"
#include "engine/LocalizationManager.h"
#include "state/clan/GuildManager.h"
#include "state/combat/FightManager.h"
#include "ui/look/GraphicalAssets.h"

using LocalizationManager::GetLocalizedValue;
using Type = BoostBreakdownUnlockEntryType;
using State = BoostBreakdownUnlockEntryState;

namespace
{
/// The texts and the icon of an entry.
struct EntryContent {
    std::string Name;
    std::string Icon;
    bool BelongsToClan = false;
    std::string_view BenefitKey;
    int Benefit = 0;
};

bool Owns(UpgradeType type)
{
    return PlayerFacts::Local().GetOwnedTierCount(type) > 0;
}

bool FightsInGroup()
{
    const auto group = FightManager::Instance().Group();
    return group && group->Members().size() > 1;
}

bool FightsForClanQuest()
{
    const auto *monster = CombatStateManager::Instance().ActiveTask();
    return monster && PlayerFacts::Local().ClanHasUnfinishedCombatQuest(monster->TaskId);
}

State ToState(bool isUnlocked, bool isActive = true)
{
    return !isUnlocked ? State::Locked : isActive ? State::UnlockedActive : State::UnlockedInactive;
}

/// Describes the player's house, or the cheapest one if the player has none.
EntryContent DescribeOwnHouse()
{
    const auto type = UpgradeType::upgrade_housing;
    const int tier = std::max(0, PlayerFacts::Local().GetOwnedTierCount(type) - 1);
    const auto *const *houses = UpgradeDatabase::Upgrades.Find(type);
    if (!houses)
        return {EnumName(type), "UpgradeIcons/cardboard_box", false, "non_combat_skill_speed_boost"};
    const auto &names = (*houses)->TierNameLocKeys;
    return {size_t(tier) < names.size() ? names[size_t(tier)] : EnumName(type), (*houses)->GetSpritePath(),
            false, "non_combat_skill_speed_boost", (*houses)->GetTierStrength(tier)};
}

EntryContent DescribeClanHouse()
{
    const auto *clan = GuildManager::FindOurGuild();
    const auto *house = clan ? clan->House() : nullptr;
    if (!house && !HouseDatabase::GuildHouseList.empty())
        house = HouseDatabase::GuildHouseList[0];
    return {"clan_house", "knight-banner", true, "non_combat_skill_speed_boost",
            house ? house->GlobalSkillingBoost : 0};
}

EntryContent DescribeUpgrade(UpgradeType type, bool belongsToClan, std::string_view benefitKey)
{
    return {EnumName(type), "UpgradeIcons/" + EnumName(type), belongsToClan, benefitKey,
            UpgradeDatabase::GetTierStrength(type, 0)};
}

EntryContent Describe(Type type)
{
    switch (type) {
    case Type::HouseUpgrade:
        return DescribeOwnHouse();
    case Type::ClanHouse:
        return DescribeClanHouse();
    case Type::MonsterHunterUpgrade:
        return DescribeUpgrade(UpgradeType::upgrade_combat_quest_boost, false,
                               "upgrade_combat_quest_boost_desc");
    case Type::GatherersClanUpgrade:
        return DescribeUpgrade(UpgradeType::clan_upgrade_gatherers, true, "clan_upgrade_gatherers_desc");
    case Type::StrengthInNumbersClanUpgrade:
        return DescribeUpgrade(UpgradeType::clan_upgrade_strength_in_numbers, true,
                               "clan_upgrade_strength_in_numbers_desc");
    case Type::TeamworkUpgrade:
        return DescribeUpgrade(UpgradeType::upgrade_teamwork, false, "upgrade_teamwork_desc");
    default:
        return {};
    }
}
} // namespace

State BoostBreakdownUnlockEntry::GetState(Type type)
{
    const auto &player = PlayerFacts::Local();
    const auto *clan = GuildManager::FindOurGuild();
    switch (type) {
    case Type::HouseUpgrade:
        return ToState(Owns(UpgradeType::upgrade_housing));
    case Type::ClanHouse:
        return ToState(clan && clan->House());
    case Type::MonsterHunterUpgrade:
        return ToState(Owns(UpgradeType::upgrade_combat_quest_boost), clan && FightsForClanQuest());
    case Type::GatherersClanUpgrade:
        return ToState(player.ClanUpgradeIsUnlocked(UpgradeType::clan_upgrade_gatherers));
    case Type::StrengthInNumbersClanUpgrade:
        return ToState(player.ClanUpgradeIsUnlocked(UpgradeType::clan_upgrade_strength_in_numbers),
                       FightsInGroup());
    case Type::TeamworkUpgrade:
        return ToState(Owns(UpgradeType::upgrade_teamwork), FightsInGroup());
    default:
        return State::Locked;
    }
}

void BoostBreakdownUnlockEntry::Setup(Type type)
{
    const auto content = Describe(type);
    icon.SetIcon(content.Icon);
    nameText.SetText(GetLocalizedValue(content.Name));
    ownerText.SetText(GetLocalizedValue(content.BelongsToClan ? "boost_of_clan" : "boost_of_player"));
    benefitsText.SetMarkup(GetLocalizedValue(content.BenefitKey, std::to_string(content.Benefit)));
    SetStatusText(GetState(type));
}

void BoostBreakdownUnlockEntry::SetStatusText(State state)
{
    switch (state) {
    case State::Locked:
        statusText.SetText(GetLocalizedValue("status_locked"));
        statusText.SetColor(GraphicalAssets::NegativeColour);
        break;
    case State::UnlockedInactive:
        statusText.SetText(GetLocalizedValue("status_unlocked_inactive"));
        statusText.SetColor(GraphicalAssets::NeutralColour);
        break;
    case State::UnlockedActive:
        statusText.SetText(GetLocalizedValue("status_unlocked_active"));
        statusText.SetColor(GraphicalAssets::PositiveColour);
        break;
    }
}
