#pragma once

#include "ui/Screen.h"
#include "ui/widgets/TextField.h"

/// The clan page of a player who has no clan: he can found one, or answer those who have invited him.
class NoClanPanel : public Screen
{
    SCREEN(NoClanPanel)
    WIDGET(totalLevel) ///< what a founder needs
    WIDGET(cost)
    CONTROL(TextField, clanName)
    WIDGET(create)
    WIDGET(invitations) ///< says how many there are
    WIDGET(bell)

public:
    explicit NoClanPanel(Screen *above);

private:
    void Refresh();
};
