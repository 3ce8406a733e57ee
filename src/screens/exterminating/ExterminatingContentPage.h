#pragma once

#include "messages/PayloadRecords.h"
#include "screens/exterminating/UITaskExterminating.h"
#include "screens/skilling/SkillingContentPage.h"
#include "ui/popups/ButtonOpenPopup.h"

/// The experts who send the player after monsters, and above them his assignment.
class ExterminatingContentPage : public SkillingContentPage
{
    SCREEN(ExterminatingContentPage)
    WIDGET(assignment) ///< leads to the monster
    CONTROL(ButtonOpenPopup, shop)
    ROWS(UITaskExterminating, experts)

public:
    explicit ExterminatingContentPage(Screen *parent);

private:
    void SetupAssignmentInfo();
    static void OnCurrentAssignmentIconPressed();
    static Routine<> NotifyOfAssignment(ActiveExterminatingAssignment received);
};
