#pragma once

#include "ui/Screen.h"

struct House;

/// One of the houses that a clan can have. A press tells more of it, as far up as the next one.
class GuildHouseEntry : public Screen
{
    SCREEN(GuildHouseEntry)
    WIDGET(button) ///< all of it
    WIDGET(picture)
    WIDGET(boost)
    WIDGET(vaultSpace)
    WIDGET(locked)
    WIDGET(owned)

public:
    explicit GuildHouseEntry(Screen *parent);

    void Setup(const House &house);

private:
    const House *house = nullptr;
};
