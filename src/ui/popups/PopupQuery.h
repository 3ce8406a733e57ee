#pragma once

#include "engine/RoutineSlot.h"
#include "ui/navigation/NavigationManager.h"

/// A request whose response opens a popup. It is cancelled when the player changes pages, because by then
/// neither the popup nor an error message is of use.
class PopupQuery : public RoutineSlot
{
    Subscription leaving = NavigationManager::OnTabChanged.Subscribe([this] { Stop(); });
};
