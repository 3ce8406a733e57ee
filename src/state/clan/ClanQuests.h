#pragma once

#include "engine/Routine.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// Applies the members' progress in the clan's daily quests. Progress and credits change immediately; only
/// the toasts are delayed.
class ClanQuests : public SceneSingleton<ClanQuests>
{
public:
    ClanQuests();

private:
    /// Data for the toasts about a completed quest. Copied, because a new day can replace the quests before
    /// the last toast is shown.
    struct Completion {
        int Credits = 0;
        bool ShowsCredits = false;
        bool WasLast = false; ///< Whether the clan has now completed all daily quests of this type.
    };

    void OnItemsDelivered(const ProgressDailySkillingQuestMessage &message);
    void OnKill(const ProgressDailyCombatQuestMessage &message);
    Routine<> Announce(Completion completion, double secondsBefore, double secondsBetween);

    Routines routines;
};
