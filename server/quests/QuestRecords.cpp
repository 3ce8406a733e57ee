#include "server/quests/QuestRecords.h"

#include "server/World.h"

COMPLETE_RECORD(QuestList, Quests, AvailableRerolls, End)
COMPLETE_RECORD(QuestLists, ByPeriod)
COMPLETE_RECORD(PlanAfterQuest, Action, OriginalTaskType, OriginalTaskId, AteThere, WornThere)
COMPLETE_RECORD(QuestRecords, Lists, DoneForGood, Run)
