#pragma once

#include "ui/ViewModel.h"

struct Item;

/// Briefly shows the food that a player has just eaten.
class ClanBossFightPlayerFood : public ViewModel
{
    VIEW_MODEL(ClanBossFightPlayerFood)
    WIDGET(food)

public:
    explicit ClanBossFightPlayerFood(ViewModel *parent) : ViewModel(parent) { SetActive(false); }

    void DisplayFoodImage(const Item &foodItem);

protected:
    void OnHidden() override { SetActive(false); }

private:
    Routine<> Fade();
};
