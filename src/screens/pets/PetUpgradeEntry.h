#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

struct PetUpgradeRequirement;

/// A tier of a combat pet, with its costs and bonuses.
class PetUpgradeEntry : public ViewModel
{
    VIEW_MODEL(PetUpgradeEntry)
    WIDGET(pet)
    WIDGET(tier)
    WIDGET(level)
    WIDGET(strength)
    WIDGET(accuracy)
    ROWS(ItemTile, costs)

public:
    explicit PetUpgradeEntry(ViewModel *parent) : ViewModel(parent) {}

    void Setup(const PetUpgradeRequirement &requirement);
};
