#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

struct PetUpgradeRequirement;

/// A tier of a combat pet, with its costs and bonuses.
class PetUpgradeEntry : public Screen
{
    SCREEN(PetUpgradeEntry)
    WIDGET(pet)
    WIDGET(tier)
    WIDGET(level)
    WIDGET(strength)
    WIDGET(accuracy)
    ROWS(ItemTile, costs)

public:
    explicit PetUpgradeEntry(Screen *parent) : Screen(parent) {}

    void Setup(const PetUpgradeRequirement &requirement);
};
