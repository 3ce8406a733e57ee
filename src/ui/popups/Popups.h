#pragma once

#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/SoftPopupManager.h"
#include "ui/text/Markup.h"

/// What most features want of popups and toasts, in one line each. Texts are named by their keys, and the
/// values for their places {0}, {1}… are escaped: see `Markup::Value`.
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

struct MessageOptions {
    bool HidePopupOnTop = false; ///< which makes room for the message
    bool KeepOnTabChange = false;
};

/// A message to read and close: `ShowLocalized("player_joined", {name})`.
void ShowLocalized(std::string_view key, const Markup::Values &values = {}, MessageOptions options = {});
/// The same with a finished text, whose tags count. Nothing is escaped.
void ShowMessage(std::string_view markup, MessageOptions options = {});
/// Returns at once when no message is open.
Routine<> UntilMessageIsClosed();

/// A question to confirm or cancel: `Ask("kick_question", {name}, [name] { Kick(name); }, {.dangerous =
/// true})`. It may outlast whoever asks, so the action takes what it needs by value.
ConfirmationPopup &Ask(std::string_view key, const Markup::Values &values, std::function<void()> onConfirm,
                       Question more = {});
ConfirmationPopup &Ask(std::string_view key, std::function<void()> onConfirm, Question more = {});
/// With "yes" and "no" on its buttons. Closing it is neither.
ConfirmationPopup &AskYesOrNo(std::string_view key, std::function<void()> onYes,
                              std::function<void()> onNo = {});

/// `ShowLocalizedToast("clan", "member_left", {name}, {.customAnimationTime = 60})`
void ShowLocalizedToast(std::string_view titleKey, std::string_view key, const Markup::Values &values = {},
                        SoftMessage options = {});
/// The same with finished texts, whose tags count. Nothing is escaped.
void ShowToast(std::string title, std::string markup, SoftMessage options = {});

/// For whoever shows toasts with an `isNeeded`, when that may have changed.
void DropNeedlessToasts();

/// Covers the game until `HideLoading`, or until the request has waited too long. For a message to the game
/// server, `NetworkClient::SendAndWait` does this and sends.
void ShowLoading();
void HideLoading();
void CloseAll();
} // namespace Popups
