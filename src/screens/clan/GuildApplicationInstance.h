#pragma once

#include "ui/ViewModel.h"

struct GuildApplicationForLogin;

/// A row in the list of applications to join the clan. A click opens a dialog to accept or decline it.
class GuildApplicationInstance : public ViewModel
{
    VIEW_MODEL(GuildApplicationInstance)
    WIDGET(button)
    WIDGET(totalLevel)
    WIDGET(message)

public:
    explicit GuildApplicationInstance(ViewModel *parent);

    void Setup(const GuildApplicationForLogin &application);
};
