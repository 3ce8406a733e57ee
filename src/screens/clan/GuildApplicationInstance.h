#pragma once

#include "ui/Screen.h"

struct GuildApplicationForLogin;

/// An application to join the clan, with the applicant's message. A click opens a dialog to accept or decline
/// it.
class GuildApplicationInstance : public Screen
{
    SCREEN(GuildApplicationInstance)
    WIDGET(button)
    WIDGET(totalLevel)
    WIDGET(message)

public:
    explicit GuildApplicationInstance(Screen *parent);

    void Setup(const GuildApplicationForLogin &application);
};
