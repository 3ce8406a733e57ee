#pragma once

#include "state/party/LobbyOpening.h"
#include "ui/Screen.h"
#include "ui/widgets/TextField.h"

/// How a leader fills his party: he invites a player by name or his whole clan, or opens his lobby and looks
/// at who wants to come. Whoever shows it follows `OnInvite` and the presses of the three buttons.
class PartyRecruiting : public Screen
{
    SCREEN(PartyRecruiting)
    CONTROL(TextField, username)
    WIDGET(invite)
    WIDGET(inviteClan)
    WIDGET(openLobby)
    WIDGET(applications)

public:
    Event<const std::string &> OnInvite;

    explicit PartyRecruiting(Screen *parent);

    void Setup(const LobbyOpening &opening);

private:
    Routine<> OfferOpeningIn(double seconds);
};
