#pragma once

#include <optional>

#include "data/quests/QuestLists.h"

/// He works on a quest's task, and has said what is to happen when the quest is complete.
struct QuestRun {
    QuestPlayerAction Action = {};
    TaskType OriginalTaskType = {}; ///< what he did before; `None` for nothing
    int OriginalTaskId = 0;
};

/// A player's quests, and what the server remembers for them.
struct QuestBook {
    QuestLists Lists;
    std::vector<QuestType> DoneForGood; ///< those that he gets only once
    std::optional<QuestRun> Run;
};
