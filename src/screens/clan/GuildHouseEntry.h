#pragma once

#include "ui/ViewModel.h"

struct House;

/// A house that a clan can buy. A click opens its details, which exist for the houses that the clan owns and
/// for the next one.
class GuildHouseEntry : public ViewModel
{
    VIEW_MODEL(GuildHouseEntry)
    WIDGET(button)
    WIDGET(picture)
    WIDGET(boost)
    WIDGET(vaultSpace)
    WIDGET(locked)
    WIDGET(owned)

public:
    explicit GuildHouseEntry(ViewModel *parent);

    void Setup(const House &house);

private:
    const House *house = nullptr;
};
