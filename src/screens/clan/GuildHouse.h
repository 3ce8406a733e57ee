#pragma once

#include "ui/Screen.h"

/// The clan's house and its benefits, with a button that opens the list of houses.
class GuildHouse : public Screen
{
    SCREEN(GuildHouse)
    WIDGET(picture)
    WIDGET(title)
    WIDGET(boost)
    WIDGET(vaultSpace)
    WIDGET(upgrade)

public:
    explicit GuildHouse(Screen *parent);

private:
    void Refresh();
};
