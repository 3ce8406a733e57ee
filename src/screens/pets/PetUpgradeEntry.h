#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

struct PetUpgradeRequirement;

/// One tier of a combat pet in the table: what it asks for and what it gives.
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
