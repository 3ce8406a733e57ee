#pragma once

#include <optional>

#include "data/quests/QuestLists.h"

/// He works on a quest's task, and has said what is to happen when the quest is complete.
///
/// What he did before stays the same from quest to quest until he rests, or does something else of his own
/// accord.
struct QuestRun {
    QuestPlayerAction Action = {};
    TaskType OriginalTaskType = {}; ///< `Combat` for a monster, `None` if he rested or cannot go back
    int OriginalTaskId = 0;
    bool AteThere = false;           ///< he used up consumables there
    std::vector<int> WornThere = {}; ///< in a fight: his work may have clothes of its own
};

/// A player's quests, and what the server remembers for them.
struct QuestRecords {
    QuestLists Lists;
    std::vector<QuestType> DoneForGood; ///< those that he gets only once
    std::optional<QuestRun> Run;
};
