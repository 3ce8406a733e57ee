#pragma once

#include <string>

#include "data/Enums.h"

class UITask;
class Widget;
struct NetworkQuestEntry;
struct QuestEntryInfo;

/// Texts and icons of quests, and how they relate to the player's current activity.
namespace QuestAppearance
{
void ShowIcon(Widget &widget, const QuestEntryInfo &quest);
/// Describes what the player has to do. Logs an error if the quest's target is missing in the game data.
std::string Describe(const QuestEntryInfo &quest, int requiredCompletions);
std::string DescribeCompletions(const NetworkQuestEntry &entry);

/// Returns the tile of the quest's task, or `nullptr` if the quest has none.
UITask *FindTile(const QuestEntryInfo &quest);
/// Returns true if the quest's task is running.
bool IsTaskRunning(const QuestEntryInfo &quest);
/// Returns true if the current activity contributes to the quest: its task is running, or the player is
/// fighting its monster or a monster that drops its item.
bool ActivityContributesTo(const QuestEntryInfo &quest);
bool LacksLevel(const QuestEntryInfo &quest);
} // namespace QuestAppearance
