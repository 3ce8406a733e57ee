#include "screens/player/BoostBreakdownPopup.h"

#include <algorithm>

#include "data/skilling/SkillManager.h"
#include "state/player/PlayerData.h"

using Type = BoostBreakdownUnlockEntryType;

void BoostBreakdownPopup::Show()
{
    ShowHousesAndUpgrades();
    ShowEquipment();
    BaseHardPopup::Show();
}

/// Lists active boosts first, then inactive and locked ones.
void BoostBreakdownPopup::ShowHousesAndUpgrades()
{
    std::vector types = {Type::HouseUpgrade,
                         Type::ClanHouse,
                         Type::MonsterHunterUpgrade,
                         Type::GatherersClanUpgrade,
                         Type::StrengthInNumbersClanUpgrade,
                         Type::TeamworkUpgrade};
    std::ranges::stable_sort(types, {}, &BoostBreakdownUnlockEntry::GetState);
    std::ranges::reverse(types);
    unlocks.Fill(types);
}

void BoostBreakdownPopup::ShowEquipment()
{
    using Boost = std::pair<Skill, float>;
    std::vector<Boost> skilling, combat;
    for (const auto &[skill, percentage] :
         PlayerData::Instance().EquipmentBonuses.GetSkillBoostsWithArtificalBonuses())
        (SkillManager::IsCombatSkill(skill) ? combat : skilling).emplace_back(skill, percentage);
    const auto show = [](auto &rows, std::vector<Boost> &boosts) {
        std::ranges::stable_sort(boosts, std::greater(), &Boost::second);
        rows.Fill(boosts, [](EquipmentSkillBoostEntry &row, const Boost &boost) {
            row.Setup(boost.first, boost.second);
        });
    };
    show(skillingBoosts, skilling);
    show(combatBoosts, combat);
}
