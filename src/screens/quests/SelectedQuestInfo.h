/*
 * Declares the details of a selected quest. The owner calls `Setup` with a row before it shows
 * them, and the button handlers act on what was stored then.
 */
#pragma once

#include "screens/inventory/LootInfoItem.h"
#include "screens/quests/QuestEntry.h"
#include "screens/quests/SelectedPetDropEntry.h"
#include "ui/Rows.h"

/// Details of the selected quest: its possible rewards, and buttons to start or replace it.
class SelectedQuestInfo : public ViewModel
{
    VIEW_MODEL(SelectedQuestInfo)
    WIDGET(title)
    WIDGET(skill)
    WIDGET(difficulty)
    WIDGET(experienceReward)
    WIDGET(petChance)
    ROWS(SelectedPetDropEntry, pets)
    ROWS(LootInfoItem, loot)
    WIDGET(missingResources)
    WIDGET(levelRequirement)
    WIDGET(begin)
    WIDGET(reroll)

public:
    explicit SelectedQuestInfo(ViewModel *parent);

    // Has to be called again when the entry or the number of rerolls changes, since the details do
    // not follow them.
    void Setup(const QuestEntry &entry, bool rerollsAvailable);

private:
    void ShowSkill();
    void ShowPets();
    void ShowRewards();
    void ShowButtons(bool rerollsAvailable);

    void OnBeginTaskButtonPressed() const;
    void OnRerollButtonPressed() const;

    // Null until the first `Setup`, and not owned.
    const QuestEntryInfo *quest = nullptr;
    NetworkQuestEntry progress;
    QuestPeriodType period = {};
};
