#pragma once

#include "ui/Screen.h"

struct House;

/// A house that a clan can buy. A click opens its details, which exist for the houses that the clan owns and
/// for the next one.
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
