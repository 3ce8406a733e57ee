/*
 * Records that the player accepted the agreement and then runs the action that waited for it, or
 * quits the game on rejection.
 */
#include "screens/account/EULAPopup.h"

#include <QCoreApplication>

#include "engine/Preferences.h"

EULAPopup::EULAPopup()
{
    WhileActive(accept.OnClick, [this] { OnAcceptAgreementButtonPressed(); });
    WhileActive(reject.OnClick, [this] { OnRejectAgreementButtonPressed(); });
}

void EULAPopup::Setup(std::function<void()> onAccept)
{
    this->onAccept = std::move(onAccept);
    Show();
}

void EULAPopup::OnAcceptAgreementButtonPressed()
{
    Preferences::SetInt("EULA_Accepted", 1);
    Preferences::Save();
    // Must come before Hide(), because OnHidden clears onAccept and the action would be lost.
    const auto action = std::exchange(onAccept, nullptr);
    Hide();
    if (action)
        action();
}

void EULAPopup::OnRejectAgreementButtonPressed()
{
    QCoreApplication::quit();
}
