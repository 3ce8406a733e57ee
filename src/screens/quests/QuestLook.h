#pragma once

#include <string>

#include "data/Enums.h"

class UITask;
class Widget;
struct NetworkQuestEntry;
struct QuestEntryInfo;

/// How a quest presents itself, and how it stands to what the player is doing.
namespace QuestLook
{
void ShowIcon(Widget &widget, const QuestEntryInfo &quest);
/// What to do for it. Empty, with a line in the log, when its target does not exist.
std::string Describe(const QuestEntryInfo &quest, int requiredCompletions);
std::string DescribeCompletions(const NetworkQuestEntry &entry);

/// The tile of its task; null for a quest without one.
UITask *FindTile(const QuestEntryInfo &quest);
/// Its task is running.
bool IsTaskRunning(const QuestEntryInfo &quest);
/// The same, or its monster is being fought, or one that may drop what it asks for.
bool IsBeingCompleted(const QuestEntryInfo &quest);
bool LacksLevel(const QuestEntryInfo &quest);
} // namespace QuestLook
