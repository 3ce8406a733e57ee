#pragma once

#include <functional>
#include <optional>

#include "data/settings/TogglableSoftMessagePopupType.h"
#include "engine/Routine.h"
#include "ui/text/Markup.h"

class BaseHardPopup;
class ConfirmationPopup;

/// The texts and actions of a confirmation dialog. By default, its texts are "are you sure", "confirm" and
/// "cancel".
struct Question {
    /// Text key of the action to confirm, such as "leave_fight". It is shown in the title.
    std::string actionKey = {};
    std::function<void()> confirmAction = {};
    std::function<void()> declineAction = {};
    std::optional<std::string> confirmationText = {};
    std::optional<std::string> acceptText = {};
    std::optional<std::string> declineText = {};
    /// The popup below the dialog. It is hidden while the dialog is open.
    BaseHardPopup *popupBeneath = nullptr;
    bool onlyShowPopupBeneathOnDecline = true;
    /// If false, the player has to click one of the buttons.
    bool canCloseFromBackgroundClicks = true;
    bool closeOnConfirm = true;
    bool countBackgroundClickAsDecline = false;
    /// The player loses something by confirming, so the button is shown as dangerous.
    bool dangerous = false;
    /// Another player asks the question. Then no button has the keyboard focus at first, so that no key
    /// answers it by accident.
    bool askedByOtherPlayer = false;
};

/// Selects the title, icon and colour of a message.
enum class MessageKind {
    Other,
    Success,
    Refusal,
    Death,
    FightOver,
    Victory,
    Invitation,
    Assignment,
    ConnectionLost
};

struct ToastOptions {
    std::function<void()> onClickAction = {};
    /// How many seconds the toast stays visible between sliding in and sliding out. Default: 3.
    std::optional<double> customAnimationTime = {};
    double delaySeconds = 0;
    /// Players can disable all toasts of one type in the settings.
    TogglableSoftMessagePopupType type = TogglableSoftMessagePopupType::None;
    /// What the toast is about. While a toast is visible, others with the same subject are not shown.
    std::string subject = {};
};

/// Shows messages, confirmation dialogs and toasts. Texts are given by their keys. Values for the
/// placeholders {0}, {1}… are escaped, see `Markup::Value`. To open other popups, include
/// "ui/popups/OpenPopup.h".
namespace Popups
{
struct MessageOptions {
    bool HidePopupOnTop = false; ///< closes the topmost popup before showing the message
    bool KeepOnTabChange = false;
    MessageKind Kind = MessageKind::Other;
};

/// Shows a message that the player reads and closes: `ShowLocalized("player_joined", {name})`.
void ShowLocalized(std::string_view key, const Markup::Values &values = {}, MessageOptions options = {});
/// Shows a message that the player's action has succeeded: `ShowSuccess("loadout_save_successful")`.
void ShowSuccess(std::string_view key, const Markup::Values &values = {}, MessageOptions options = {});
/// Shows why an action is not possible: `return Popups::ShowError("not_enough_gold");`
void ShowError(std::string_view key, const Markup::Values &values = {}, MessageOptions options = {});
/// Shows a message with a text that is already translated. Tags in it are interpreted, nothing is escaped.
void ShowMessage(std::string_view markup, MessageOptions options = {});
/// Waits until no message popup is open.
Routine<> UntilMessageIsClosed();

/// Shows a confirmation dialog: `Ask("kick_question", {name}, [name] { Kick(name); }, {.dangerous = true})`.
/// The dialog may outlive the caller, so the action has to capture by value.
ConfirmationPopup &Ask(std::string_view key, const Markup::Values &values, std::function<void()> onConfirm,
                       Question options = {});
ConfirmationPopup &Ask(std::string_view key, std::function<void()> onConfirm, Question options = {});
/// Shows a confirmation dialog with the buttons "yes" and "no". Closing it runs neither action.
ConfirmationPopup &AskYesOrNo(std::string_view key, std::function<void()> onYes,
                              std::function<void()> onNo = {}, std::string titleKey = {});

/// Shows a toast: `ShowLocalizedToast("clan", "member_left", {name}, {.customAnimationTime = 60})`.
void ShowLocalizedToast(std::string_view titleKey, std::string_view key, const Markup::Values &values = {},
                        ToastOptions options = {});
/// Shows a toast with texts that are already translated. Tags in them are interpreted, nothing is escaped.
void ShowToast(std::string title, std::string markup, ToastOptions options = {});

/// Covers the game until `HideLoading` is called or the time limit for the response is over. For messages to
/// the game server, use `NetworkClient::SendAndWait`, which includes this.
void ShowLoading();
void HideLoading();
void CloseAll();
} // namespace Popups
