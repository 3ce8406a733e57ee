#pragma once

#include "messages/PayloadRecords.h"
#include "screens/exterminating/UITaskExterminating.h"
#include "screens/skilling/SkillingContentPage.h"
#include "ui/popups/ButtonOpenPopup.h"

/// The page of the Exterminating skill: the player's current assignment, and a tile for each expert. Experts
/// are characters who assign monsters to defeat.
class ExterminatingContentPage : public SkillingContentPage
{
    VIEW_MODEL(ExterminatingContentPage)
    WIDGET(assignment) ///< A click opens the monster's lobby.
    CONTROL(ButtonOpenPopup, shop)
    ROWS(UITaskExterminating, experts)

public:
    explicit ExterminatingContentPage(ViewModel *parent);

private:
    void SetupAssignmentInfo();
    static void OnCurrentAssignmentIconPressed();
    static Routine<> NotifyOfAssignment(ActiveExterminatingAssignment received);
};
