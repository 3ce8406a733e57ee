#pragma once

#include <optional>

#include "data/quests/QuestLists.h"

/// What a player does after the task of a quest. The original activity is the one from before the quest. It
/// stays the same while the player does several quests in a row.
struct QuestRun {
    QuestPlayerAction Action = {};  ///< the player's choice when starting the quest's task
    TaskType OriginalTaskType = {}; ///< `Combat` for a monster; `None` if there is nothing to resume
    int OriginalTaskId = 0;
    bool AteThere = false;           ///< whether the player used consumables for the original task
    std::vector<int> WornThere = {}; ///< item IDs of the equipment in the original fight
};

/// A player's quests, and what the server saves about them.
struct QuestRecords {
    QuestLists Lists;
    std::vector<QuestType> DoneForGood; ///< completed quests that the player cannot get again
    std::optional<QuestRun> Run;        ///< only set while the player does the task of a quest
};
