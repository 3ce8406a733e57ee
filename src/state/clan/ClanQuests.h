#pragma once

#include "engine/Routine.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// Books what members do for the clan's daily quests. Counts and credits change at once, and only the toasts
/// take their time.
class ClanQuests : public SceneSingleton<ClanQuests>
{
public:
    ClanQuests();

private:
    /// What the toasts tell of a completed quest. New quests may have come before the last of them.
    struct Completion {
        int Credits = 0;
        bool TellsCredits = false;
        bool WasLast = false; ///< of its kind
    };

    void OnItemsHandedIn(const ProgressDailySkillingQuestMessage &message);
    void OnKill(const ProgressDailyCombatQuestMessage &message);
    Routine<> Announce(Completion completion, double secondsBefore, double secondsBetween);

    Routines routines;
};
