#pragma once

#include "ui/Screen.h"

struct Item;

/// Briefly shows the food that a player has just eaten.
class ClanBossFightPlayerFood : public Screen
{
    SCREEN(ClanBossFightPlayerFood)
    WIDGET(food)

public:
    explicit ClanBossFightPlayerFood(Screen *parent) : Screen(parent) { SetActive(false); }

    void DisplayFoodImage(const Item &foodItem);

protected:
    void OnHidden() override { SetActive(false); }

private:
    Routine<> Fade();
};
