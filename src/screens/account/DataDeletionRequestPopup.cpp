/*
 * Sends the player's reason for deleting the account to the server, after a confirmation marked as
 * dangerous.
 */
#include "screens/account/DataDeletionRequestPopup.h"

#include "session/NetworkClient.h"
#include "ui/popups/Popups.h"

DataDeletionRequestPopup::DataDeletionRequestPopup()
{
    reason.SetLimit(500);
    WhileActive(sendRequest.OnClick, [this] { OnProcessDeletionButtonPressed(); });
    // The request needs a reason, so the button stays disabled while the text is empty.
    KeepFresh([this] { sendRequest.SetInteractable(!reason.Text().empty()); }, reason.OnEdit);
}

void DataDeletionRequestPopup::OnProcessDeletionButtonPressed()
{
    // Copies the reason when the question is asked, because hiding the popup clears the field.
    const auto send = [this, message = reason.Text()] {
        NetworkClient::SendData(RequestAccountDeletionMessage{.Message = message});
        Hide(); // prevents a second request
        Popups::ShowSuccess("data_deletion_processed");
    };
    Popups::Ask("delete_data_confirmation_ask", send, {.actionKey = "delete_my_data", .dangerous = true});
}
