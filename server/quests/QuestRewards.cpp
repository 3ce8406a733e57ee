#include "server/quests/QuestRewards.h"

#include "data/combat/WeightedItemLoot.h"
#include "data/inventory/InventoryLimits.h"
#include "data/pets/PetDatabase.h"
#include "data/quests/QuestRules.h"

namespace
{
template<class T>
T ChooseRandom(const std::vector<T> &choices, Random &random)
{
    return choices.empty() ? T() : choices[size_t(random.Next(int(choices.size())))];
}

/// Returns the item ID of a pet that the player does not have, or 0 if there is none.
int RollPet(const QuestEntryInfo &quest, const Player &player, Random &random)
{
    auto pets = QuestRules::GetPetItemIds(quest);
    std::erase_if(pets, [&](int pet) {
        return PetDatabase::PetOfSkillTypeIsOwned(ItemDatabase::GetItem(pet).AssociatedSkill, player);
    });
    return ChooseRandom(pets, random);
}
} // namespace

ClaimedQuestRewardMessage QuestRewards::Roll(const QuestEntryInfo &quest, QuestPeriodType period,
                                             const Player &player, Random &random,
                                             std::optional<bool> bringsPet)
{
    const int modifier = QuestRules::GetRewardModifier(quest, period);
    ClaimedQuestRewardMessage reward{
        .QuestType = quest.QuestType,
        .QusetPeriodType = period,
        .ReceivedExperience =
            modifier * random.Next(quest.MinimumExperienceReward, quest.MaximumExperienceReward + 1),
        .ReceivedExperienceSkill =
            std::uint8_t(ChooseRandom(quest.RandomlySelectedSkillForExperienceReward, random))};
    WeightedItemLoot loot(Random(std::uint64_t(random.Next(std::numeric_limits<int>::max()))));
    for (const auto &row : quest.Loot)
        loot.AddEntry(row, row.Weight);
    if (const auto rolledItem = loot.GetLoot(); rolledItem && rolledItem->ItemId != EnemyLoot::Nothing) {
        reward.ItemId = rolledItem->ItemId;
        reward.ItemAmount = modifier * rolledItem->ItemAmount;
    }
    if (bringsPet.value_or(random.NextDouble() * 100 < QuestRules::GetPetChance(quest, period)))
        reward.ReceivedPetItemId = RollPet(quest, player, random);
    return reward;
}

bool QuestRewards::HasRoomFor(const Player &player, const ClaimedQuestRewardMessage &reward)
{
    return InventoryLimits::UnlockedSlots(player) - player.Inventory.OccupiedSlotCount() >=
               QuestRules::SlotsNeededToClaim &&
           (reward.ItemAmount == 0 || player.CanAddItem(reward.ItemId, reward.ItemAmount));
}

void QuestRewards::Give(Player &player, const ClaimedQuestRewardMessage &reward)
{
    if (reward.ItemAmount > 0)
        player.AddItem(reward.ItemId, reward.ItemAmount);
    if (const auto skill = Skill(reward.ReceivedExperienceSkill); skill != Skill::None)
        player.AddExperience(skill, float(reward.ReceivedExperience));
    if (reward.ReceivedPetItemId > 0)
        player.AddItem(reward.ReceivedPetItemId, 1);
}
