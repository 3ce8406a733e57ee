#pragma once

#include "ui/popups/PopupManager.h"

/// Opens popups by their class. For messages, confirmation dialogs and toasts, include only `Popups.h`.
namespace Popups
{
/// Puts a popup on top of the open popups and returns it. The caller must then show it, usually with a
/// function of the popup: `Prepare<LootPopup>().SetupChest(item)`. `hidePopupOnTop` closes the popup that was
/// on top before.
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
