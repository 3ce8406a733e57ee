#pragma once

#include <optional>

#include "data/quests/QuestLists.h"

/// What a player does when the task of a quest is done, such as resuming the activity from before the quest.
/// After several quests in a row, the player resumes the activity from before the first one.
struct PlanAfterQuest {
    QuestPlayerAction Action = {};  ///< the player's choice when starting the quest's task
    TaskType OriginalTaskType = {}; ///< activity from before the quest; `None` if there is none to resume
    int OriginalTaskId = 0;
    bool AteThere = false;           ///< whether the player used consumables for the original task
    std::vector<int> WornThere = {}; ///< item IDs of the equipment in the original fight
};

/// A player's quests, and what the server saves about them.
struct QuestRecords {
    QuestLists Lists;
    std::vector<QuestType> DoneForGood; ///< completed quests that the player cannot get again
    std::optional<PlanAfterQuest> Run;  ///< the plan, while the player does the task of a quest
};
