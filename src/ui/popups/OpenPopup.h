#pragma once

#include "ui/popups/PopupManager.h"

/// Opens popups by their type. `Popups.h` has the sentences that most features say.
namespace Popups
{
/// Puts a popup on top, for a set-up that `Open` cannot call: `Prepare<LootPopup>().SetupChest(item)`.
template<class Popup>
Popup &Prepare(bool hidePopupOnTop = false)
{
    return PopupManager::Instance().SetupHardPopup<Popup>(hidePopupOnTop);
}

/// Opens a popup with the arguments of its `Setup`: `Open<LevelUpPopup>(skill, 4, 5)`. One that has no
/// `Setup()` and is given nothing is just shown.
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
