/*
 * Shows the lobbies as they were when `Setup` was called, or a notice if there were none. Newer
 * lobbies need another `Setup`.
 */
#include "screens/party/OpenLobbiesPopup.h"

OpenLobbiesPopup::OpenLobbiesPopup()
{
}

void OpenLobbiesPopup::Setup(const Markup::TrustedText &title, const std::vector<OpenLobby> &lobbies)
{
    this->title.SetMarkup(title);
    this->lobbies.Fill(lobbies);
    noOpenLobbies.SetVisible(lobbies.empty());
    Show();
}
