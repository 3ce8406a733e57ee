#pragma once

#include <optional>

#include "data/quests/QuestLists.h"

/// What a player has chosen to do after the current quest's task, and the activity from before the quest.
/// That activity stays the same from quest to quest, until the player is idle or starts another activity.
struct QuestRun {
    QuestPlayerAction Action = {};
    TaskType OriginalTaskType = {}; ///< `Combat` for a monster; `None` if there is nothing to resume
    int OriginalTaskId = 0;
    bool AteThere = false;           ///< the original task used consumables
    std::vector<int> WornThere = {}; ///< equipment in the original fight, because tasks may change it
};

/// A player's quests, and what the server saves about them.
struct QuestRecords {
    QuestLists Lists;
    std::vector<QuestType> DoneForGood; ///< Completed quests that the player cannot get again.
    std::optional<QuestRun> Run;
};
