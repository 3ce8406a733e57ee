/*
 * Passes the trimmed name to `OnInvite` on a click or a submit, and enables the lobby buttons
 * according to a `LobbyOpening`.
 */
#include "screens/party/PartyRecruiting.h"

PartyRecruiting::PartyRecruiting(ViewModel *parent) : ViewModel(parent)
{
    const auto ask = [this] { OnInvite(username.TrimmedText()); };
    WhileActive(invite.OnClick, ask);
    WhileActive(username.OnSubmit, ask);
}

void PartyRecruiting::Setup(const LobbyOpening &opening)
{
    const double seconds = opening.SecondsUntilNextOpening();
    openLobby.SetInteractable(seconds <= 0);
    applications.SetInteractable(opening.WasOpened());
    // With 30 seconds left, the button is enabled after 30 seconds. A new wait cancels the
    // previous one, which could otherwise end too early.
    if (seconds > 0)
        CancelPreviousAndStart(EnableOpenLobbyIn(seconds));
}

Routine<> PartyRecruiting::EnableOpenLobbyIn(double seconds)
{
    co_await Clock::Seconds(seconds);
    openLobby.SetInteractable(true);
}
