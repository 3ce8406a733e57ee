#pragma once

#include "engine/RoutineSlot.h"
#include "ui/navigation/NavigationManager.h"

/// What is asked for before a popup opens. It ends when the player goes to another page, where neither the
/// popup nor a failure would tell him anything.
class PopupQuery : public RoutineSlot
{
    Subscription leaving = NavigationManager::OnTabChanged.Subscribe([this] { Stop(); });
};
