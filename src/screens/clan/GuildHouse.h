#pragma once

#include "ui/Screen.h"

/// The clan's house, or that it has none, and the way to a better one.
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
