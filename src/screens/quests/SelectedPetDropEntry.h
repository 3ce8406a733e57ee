#pragma once

#include "ui/Screen.h"

struct Item;

/// A pet that a quest can reward, and whether the player already owns it.
class SelectedPetDropEntry : public Screen
{
    SCREEN(SelectedPetDropEntry)
    WIDGET(item) ///< Picture and name of the pet.
    WIDGET(owned)

public:
    explicit SelectedPetDropEntry(Screen *parent) : Screen(parent) {}

    void SetupItem(const Item &pet);
};
