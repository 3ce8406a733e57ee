#pragma once

#include "ui/ViewModel.h"

struct GuildApplicationForLogin;

/// An application to join the clan, with the applicant's message. A click opens a dialog to accept or decline
/// it.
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
