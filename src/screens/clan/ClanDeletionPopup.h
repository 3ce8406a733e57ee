#pragma once

#include "base/DateTime.h"
#include "messages/MessageNames.h"
#include "ui/popups/BaseHardPopup.h"

/// How long a leader still has to wait before he can delete his clan, and the way back.
class ClanDeletionPopup : public BaseHardPopup
{
    SCREEN(ClanDeletionPopup)
    WIDGET(state)
    WIDGET(deleteClan)
    WIDGET(abort)

public:
    ClanDeletionPopup();

    void Setup(const GuildDeletionResponseMessage &message);

private:
    void ShowState();
    static void OnDeleteGuildButtonPressed();
    void OnAbortDeletionButtonPressed();

    DateTime earliestDeletion;
    Subscriptions answers; ///< which open it
};
