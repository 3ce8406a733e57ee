#pragma once

#include "ui/popups/PopupManager.h"

/// Opens popups by their class. For messages, confirmation dialogs and toasts, include only `Popups.h`.
namespace Popups
{
/// Puts a popup on top without showing it, for setup functions that `Open` does not call:
/// `Prepare<LootPopup>().SetupChest(item)`.
template<class Popup>
Popup &Prepare(bool hidePopupOnTop = false)
{
    return PopupManager::Instance().SetupHardPopup<Popup>(hidePopupOnTop);
}

/// Opens a popup and passes the arguments to its `Setup`: `Open<LevelUpPopup>(skill, 4, 5)`. Without
/// arguments, a popup that has no `Setup()` is just shown.
template<class Popup, class... Args>
Popup &Open(Args &&...args)
{
    auto &popup = Prepare<Popup>();
    if constexpr (
        sizeof...(Args) == 0 && !requires { &Popup::Setup; } && !requires { popup.Setup(); })
        popup.Show();
    else
        popup.Setup(std::forward<Args>(args)...);
    return popup;
}
} // namespace Popups
