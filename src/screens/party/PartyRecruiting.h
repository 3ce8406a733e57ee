#pragma once

#include "state/party/LobbyOpening.h"
#include "ui/ViewModel.h"
#include "ui/widgets/TextField.h"

/// Lets a party's leader invite a player or the whole clan, open the lobby to everyone, and view the
/// applications. The parent handles `OnInvite` and the clicks on `inviteClan`, `openLobby` and
/// `applications`.
class PartyRecruiting : public ViewModel
{
    VIEW_MODEL(PartyRecruiting)
    CONTROL(TextField, username)
    WIDGET(invite)
    WIDGET(inviteClan)
    WIDGET(openLobby)
    WIDGET(applications)

public:
    Event<const std::string &> OnInvite;

    explicit PartyRecruiting(ViewModel *parent);

    void Setup(const LobbyOpening &opening);

private:
    Routine<> EnableOpenLobbyIn(double seconds);
};
