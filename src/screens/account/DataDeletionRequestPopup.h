#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// Sends a request to the game's operator to delete the account and all its data.
class DataDeletionRequestPopup : public BaseHardPopup
{
    VIEW_MODEL(DataDeletionRequestPopup)
    CONTROL(TextField, reason)
    WIDGET(sendRequest)

public:
    DataDeletionRequestPopup();

    void OnProcessDeletionButtonPressed();

protected:
    void OnHidden() override { reason.SetText(""); }
};
