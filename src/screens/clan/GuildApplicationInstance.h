#pragma once

#include "ui/Screen.h"

struct GuildApplicationForLogin;

/// Somebody who wants to join the clan, with what he wrote. A press asks for the answer.
class GuildApplicationInstance : public Screen
{
    SCREEN(GuildApplicationInstance)
    WIDGET(button) ///< says his name
    WIDGET(totalLevel)
    WIDGET(message)

public:
    explicit GuildApplicationInstance(Screen *parent);

    void Setup(const GuildApplicationForLogin &application);
};
