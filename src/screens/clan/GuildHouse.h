#pragma once

#include "ui/ViewModel.h"

/// The clan's house and its benefits, with a button that opens the list of houses.
class GuildHouse : public ViewModel
{
    VIEW_MODEL(GuildHouse)
    WIDGET(picture)
    WIDGET(title)
    WIDGET(boost)
    WIDGET(vaultSpace)
    WIDGET(upgrade)

public:
    explicit GuildHouse(ViewModel *parent);

private:
    void Refresh();
};
