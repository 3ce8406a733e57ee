#pragma once

#include "screens/inventory/LootInfoItem.h"
#include "screens/quests/QuestEntry.h"
#include "screens/quests/SelectedPetDropEntry.h"
#include "ui/Rows.h"

/// What the chosen quest may bring, and the ways to begin it or to get another one.
class SelectedQuestInfo : public Screen
{
    SCREEN(SelectedQuestInfo)
    WIDGET(title)
    WIDGET(skill)
    WIDGET(category) ///< how difficult it is
    WIDGET(experienceReward)
    WIDGET(petChance)
    ROWS(SelectedPetDropEntry, pets)
    ROWS(LootInfoItem, loot)
    WIDGET(missingResources)
    WIDGET(levelRequirement)
    WIDGET(begin)
    WIDGET(reroll)

public:
    explicit SelectedQuestInfo(Screen *parent);

    void Setup(const QuestEntry &entry, bool rerollsAvailable);

private:
    void ShowSkill();
    void ShowPets();
    void ShowRewards();
    void ShowButtons(bool rerollsAvailable);

    void OnBeginTaskButtonPressed() const;
    void OnRerollButtonPressed() const;

    const QuestEntryInfo *quest = nullptr;
    NetworkQuestEntry progress;
    QuestPeriodType period = {};
};
