#pragma once

#include <functional>
#include <optional>

#include "data/settings/TogglableSoftMessagePopupType.h"
#include "engine/Routine.h"
#include "ui/text/Markup.h"

class BaseHardPopup;
class ConfirmationPopup;

/// What a question asks and what follows from the answer. Absent texts are the usual ones: "are you
/// sure", "confirm" and "cancel".
struct Question {
    /// The key of what the player has pressed, such as "leave_fight": the title asks for it.
    std::string name = {};
    std::function<void()> confirmAction = {};
    std::function<void()> declineAction = {};
    std::optional<std::string> confirmationText = {};
    std::optional<std::string> acceptText = {};
    std::optional<std::string> declineText = {};
    /// Hidden while the question is open.
    BaseHardPopup *popupBeneath = nullptr;
    bool onlyShowPopupBeneathOnDecline = true;
    /// False: it has to be answered with one of its buttons.
    bool canCloseFromBackgroundClicks = true;
    bool closeOnConfirm = true;
    bool countBackgroundClickAsDecline = false;
    /// Something is lost by confirming.
    bool dangerous = false;
    /// Another player waits for the answer, so none is given by a key before this one has chosen it.
    bool fromAnother = false;
};

/// What a message is about. Each kind has its own title, icon and colour.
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

/// How a toast differs from the usual one.
struct SoftMessage {
    std::function<void()> onClickAction = {};
    /// Seconds on screen, without sliding in and out.
    std::optional<double> customAnimationTime = {};
    double delaySeconds = 0;
    /// The player can silence all toasts of one type.
    TogglableSoftMessagePopupType type = TogglableSoftMessagePopupType::None;
    /// For one that waits long for an answer: whether the player still has to be told.
    std::function<bool()> isNeeded = {};
    /// What it is about, if that may come up again soon: while the player can read the one, he gets no other.
    std::string subject = {};
};

/// What most features want of messages, questions and toasts, in one line each. Texts are named by their
/// keys, and the values for their places {0}, {1}… are escaped: see `Markup::Value`. Other popups are opened
/// by their type, with "ui/popups/OpenPopup.h".
namespace Popups
{
struct MessageOptions {
    bool HidePopupOnTop = false; ///< which makes room for the message
    bool KeepOnTabChange = false;
    MessageKind Kind = MessageKind::Other;
};

/// A message to read and close: `ShowLocalized("player_joined", {name})`.
void ShowLocalized(std::string_view key, const Markup::Values &values = {}, MessageOptions options = {});
/// That it is done, whatever the player has asked for: `ShowSuccess("loadout_save_successful")`.
void ShowSuccess(std::string_view key, const Markup::Values &values = {}, MessageOptions options = {});
/// Why something cannot be done now: `return Popups::ShowError("not_enough_gold");`
void ShowError(std::string_view key, const Markup::Values &values = {}, MessageOptions options = {});
/// The same as `ShowLocalized` with a finished text, whose tags count. Nothing is escaped.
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
                              std::function<void()> onNo = {}, std::string name = {});

/// `ShowLocalizedToast("clan", "member_left", {name}, {.customAnimationTime = 60})`
void ShowLocalizedToast(std::string_view titleKey, std::string_view key, const Markup::Values &values = {},
                        SoftMessage options = {});
/// The same with finished texts, whose tags count. Nothing is escaped.
void ShowToast(std::string title, std::string markup, SoftMessage options = {});

/// For whoever shows toasts with an `isNeeded`, when that may have changed.
void RemoveOutdatedToasts();

/// Covers the game until `HideLoading`, or until the request has waited too long. For a message to the game
/// server, `NetworkClient::SendAndWait` does this and sends.
void ShowLoading();
void HideLoading();
void CloseAll();
} // namespace Popups
