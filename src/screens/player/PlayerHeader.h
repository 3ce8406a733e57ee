#pragma once

#include "screens/inventory/GoldDisplay.h"

/// Who is playing and how he is doing, above every page: name, total level, health and gold.
class PlayerHeader : public Screen
{
    SCREEN(PlayerHeader)
    WIDGET(name)
    WIDGET(totalLevel)
    WIDGET(health)
    CHILD(GoldDisplay, gold, GoldDisplay::Digits::Shortened)

public:
    explicit PlayerHeader(Screen *parent);

private:
    void Refresh();
};
