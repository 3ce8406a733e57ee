#pragma once

#include "engine/SingleRoutine.h"
#include "ui/navigation/NavigationManager.h"

/// A request whose response opens a popup. It is cancelled when the player changes pages, because the player
/// no longer needs the popup or an error message.
class PopupQuery : public SingleRoutine
{
    Subscription leaving = NavigationManager::OnTabChanged.Subscribe([this] { Stop(); });
};
