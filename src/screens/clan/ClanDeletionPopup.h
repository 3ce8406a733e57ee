#pragma once

#include "base/DateTime.h"
#include "messages/MessageNames.h"
#include "ui/popups/BaseHardPopup.h"

/// Shows the clan's leader the time until the clan can be deleted, with buttons to delete the clan and to
/// cancel.
class ClanDeletionPopup : public BaseHardPopup
{
    VIEW_MODEL(ClanDeletionPopup)
    WIDGET(remainingTime)
    WIDGET(deleteClan)
    WIDGET(abort)

public:
    ClanDeletionPopup();

    void Setup(const GuildDeletionResponseMessage &message);

private:
    void ShowRemainingTime();
    static void OnDeleteGuildButtonPressed();
    void OnAbortDeletionButtonPressed();

    DateTime earliestDeletion;
    Subscriptions responses; ///< opens the popup when the server sends the time until the deletion
};
