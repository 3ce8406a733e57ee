#include "server/quests/QuestGenerator.h"

#include <algorithm>

#include "base/Random.h"
#include "data/quests/QuestRules.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/GameTime.h"

namespace
{
bool HasLevelFor(const Player &player, const QuestEntryInfo &quest)
{
    const int level = player.GetLevel(quest.Skill);
    return quest.Skill == Skill::None ||
           (quest.MinimumLevelRequired <= level && level <= quest.MaximumLevelAccepted);
}

bool RequiresClan(const QuestEntryInfo &quest)
{
    return quest.QuestType == QuestType::ParticipateInClanEvent ||
           quest.QuestType == QuestType::SendItemToClanVault;
}

/// Returns whether guests cannot complete the quest, because they can neither trade nor create a group.
bool RequiresRegistration(const QuestEntryInfo &quest)
{
    using enum QuestType;
    return quest.QuestType == ListItem || quest.QuestType == SellItemOverThousandGold ||
           quest.QuestType == PurchaseItemFromPlayer || quest.QuestType == CreateCombatGroup;
}

/// Returns whether the player already has this type of quest in the daily or the weekly list. The same type
/// must not be in both lists, because one task would then complete two quests.
bool Has(const Player &player, QuestType quest)
{
    return std::ranges::any_of(player.Quests.Lists.ByPeriod, [quest](const auto &periodAndList) {
        const auto &list = periodAndList.second;
        const auto *entry = list.Find(quest);
        return entry && (!list.IsOver() || entry->HasReward());
    });
}

/// Returns the completed quests whose rewards have not been claimed.
std::vector<NetworkQuestEntry> GetUnclaimedQuests(const Player &player, QuestPeriodType period)
{
    std::vector<NetworkQuestEntry> unclaimed;
    if (const auto *previousList = player.Quests.Lists.ByPeriod.Find(period))
        std::ranges::copy_if(previousList->Quests, std::back_inserter(unclaimed),
                             &NetworkQuestEntry::HasReward);
    return unclaimed;
}

bool IsSuitable(const QuestEntryInfo &quest, const Player &player, QuestPeriodType period)
{
    return (quest.EnforcedPeriodType == QuestPeriodType::None || quest.EnforcedPeriodType == period) &&
           !(quest.DisableForIronmen && player.GameMode == GameMode::Ironman) &&
           !(RequiresClan(quest) && !player.Clan.Guild) &&
           !(RequiresRegistration(quest) && !player.IsVerified) && HasLevelFor(player, quest) &&
           (quest.AdditionalSkillRequirement == Skill::None ||
            player.GetLevel(quest.AdditionalSkillRequirement) >= quest.AdditionalSkillLevelRequirement) &&
           !std::ranges::count(player.Quests.DoneForGood, quest.QuestType) && !Has(player, quest.QuestType);
}

const QuestEntryInfo *RollByWeight(const std::vector<const QuestEntryInfo *> &quests, Random &random)
{
    int totalWeight = 0;
    for (const auto *quest : quests)
        totalWeight += quest->Weight;
    int remainingWeight = random.Next(totalWeight);
    for (const auto *quest : quests)
        if ((remainingWeight -= quest->Weight) < 0)
            return quest;
    return nullptr;
}
} // namespace

QuestList QuestGenerator::GenerateList(const Player &player, QuestPeriodType period, Random &random)
{
    const int size = period == QuestPeriodType::Daily ? 6 : 4;
    QuestList list{.Quests = GetUnclaimedQuests(player, period),
                   .AvailableRerolls = CountRerolls(period),
                   .End = QuestRules::GetNextReset(period, GameTime::Now())};
    for (int i = 0; i < size; ++i)
        if (const auto quest = GenerateQuest(player, period, list, random))
            list.Quests.push_back(*quest);
    return list;
}

int QuestGenerator::CountRerolls(QuestPeriodType period)
{
    return period == QuestPeriodType::Daily ? 3 : 2;
}

std::optional<NetworkQuestEntry> QuestGenerator::GenerateQuest(const Player &player, QuestPeriodType period,
                                                               QuestList &list, Random &random)
{
    std::vector<const QuestEntryInfo *> suitable;
    for (const auto &[skill, quests] : QuestDatabase::Quests)
        for (const auto *quest : quests)
            if (IsSuitable(*quest, player, period) && !list.Find(quest->QuestType))
                suitable.push_back(quest);
    const auto *quest = RollByWeight(suitable, random);
    return quest ? std::optional(Begin(*quest, period, random)) : std::nullopt;
}

NetworkQuestEntry QuestGenerator::Begin(const QuestEntryInfo &quest, QuestPeriodType period, Random &random)
{
    int requiredCompletions = random.Next(quest.MinCompletions, quest.MaxCompletions + 1);
    if (QuestRules::IsExtendedToAWeek(quest, period))
        requiredCompletions *= SettingsDatabase::SharedSettings().WeeklyQuestCompletionModifier;
    return {.QuestType = quest.QuestType,
            .QuestState = QuestState::InProgress,
            .RequiredCompletions = std::min(requiredCompletions, quest.AbsoluteMaxCompletionsWithModifiers)};
}
