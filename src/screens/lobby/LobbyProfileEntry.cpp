/*
 * Shows a saved account with its last sign-in time and passes it to the given action on a click.
 * `Setup` must run before the first click, because calling an empty `std::function` throws.
 */
#include "screens/lobby/LobbyProfileEntry.h"

#include "ui/text/Markup.h"
#include "ui/text/TimeText.h"

LobbyProfileEntry::LobbyProfileEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { loginAction(profile); });
}

void LobbyProfileEntry::Setup(LobbyProfile profile, LoginAction loginAction)
{
    const auto time = TimeText::DayAndTime(DateTime(profile.LoginTimeTicks, DateTime::Kind::Local));
    button.SetText(profile.Username);
    lastLogin.SetMarkup(Markup::Localized("previous_login_time", {time}));
    this->profile = std::move(profile);
    this->loginAction = std::move(loginAction);
}
