#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// Asks the game's operator to delete the account and all that it holds.
class DataDeletionRequestPopup : public BaseHardPopup
{
    SCREEN(DataDeletionRequestPopup)
    CONTROL(TextField, reason)
    WIDGET(process)

public:
    DataDeletionRequestPopup();

    void OnProcessDeletionButtonPressed();

protected:
    void OnHidden() override { reason.SetText(""); }
};
