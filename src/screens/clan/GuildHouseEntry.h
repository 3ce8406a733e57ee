#pragma once

#include "ui/Screen.h"

struct House;

/// A house that a clan can buy. A click opens its details, which are available up to the next house after the
/// clan's own.
class GuildHouseEntry : public Screen
{
    SCREEN(GuildHouseEntry)
    WIDGET(button)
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
