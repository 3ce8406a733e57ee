#pragma once

#include "ui/Screen.h"

struct Item;

/// A pet that a quest may bring, and whether the player has it already.
class SelectedPetDropEntry : public Screen
{
    SCREEN(SelectedPetDropEntry)
    WIDGET(item) ///< its picture and name
    WIDGET(owned)

public:
    explicit SelectedPetDropEntry(Screen *parent) : Screen(parent) {}

    void SetupItem(const Item &pet);
};
