/*
 * Shows one lobby and sends the application on a click. The button stays usable if `Apply` returns
 * false, so the player can try again.
 */
#include "screens/party/OpenLobbyEntry.h"

OpenLobbyEntry::OpenLobbyEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(apply.OnClick, [this] { apply.SetInteractable(!lobby.Apply()); });
}

void OpenLobbyEntry::Setup(const OpenLobby &lobby)
{
    this->lobby = lobby;
    text.SetMarkup(lobby.Text);
    text.SetIcon(lobby.Picture);
    // Undoes the disabling by an earlier application when the entry is set up again.
    apply.SetInteractable(true);
}
