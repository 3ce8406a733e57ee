#pragma once

#include "ui/Screen.h"

struct Item;

/// Shows for a moment what a fighter has just eaten.
class ClanBossFightPlayerFood : public Screen
{
    SCREEN(ClanBossFightPlayerFood)
    WIDGET(food)

public:
    explicit ClanBossFightPlayerFood(Screen *above) : Screen(above) { food.SetAlpha(0); }

    void DisplayFoodImage(const Item &foodItem);

private:
    Routine<> Fade();
};
