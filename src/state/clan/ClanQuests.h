#pragma once

#include "engine/Routine.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// Applies members' contributions to the clan's daily quests. Progress and credits change immediately; only
/// the toasts are delayed.
class ClanQuests : public SceneSingleton<ClanQuests>
{
public:
    ClanQuests();

private:
    /// Data for the toasts about a completed quest. Copied, because the quests may have been replaced before
    /// the last toast is shown.
    struct Completion {
        int Credits = 0;
        bool ShowsCredits = false;
        bool WasLast = false; ///< Whether all daily quests of this type are now completed.
    };

    void OnItemsDelivered(const ProgressDailySkillingQuestMessage &message);
    void OnKill(const ProgressDailyCombatQuestMessage &message);
    Routine<> Announce(Completion completion, double secondsBefore, double secondsBetween);

    Routines routines;
};
