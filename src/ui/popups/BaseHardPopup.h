#pragma once

#include <optional>

#include "engine/SingleRoutine.h"
#include "ui/popups/CloseButton.h"

/// Identifies each popup. Include HardPopup.h only where its values are needed, because it changes with each
/// new popup.
enum class HardPopup;

/// The base class of modal popups. Each popup is created once, and then shown and hidden. Open one with
/// `Popups::Open<LootPopup>(…)`, which calls the popup's own `Setup`, which in turn calls `Show()`.
class BaseHardPopup : public ViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    WIDGET(window)              ///< the whole popup; its scale animates opening and closing
    CONTROL(CloseButton, close) ///< the button in the popup's corner
    Q_PROPERTY(bool takesInput MEMBER TakesInput CONSTANT)
    Q_PROPERTY(bool takesKeys READ TakesKeys)

public:
    static inline Event<HardPopup> OnOpenPopup; ///< raised after a popup is shown
    static inline Event<HardPopup> OnClosePopup;

    Event<> OnBeginHide;

    bool UseBlockingBackground = true;
    /// Whether the popup's own view covers the window and blocks clicks on everything below the popup.
    bool HasOwnBackground = false;
    bool CanCloseWithEsc = true;
    /// If false, the popup stays open until the game ends.
    bool CanCloseAtAll = true;
    bool CloseFromBackgroundClick = true;
    bool CloseOnAnyClick = false;
    bool HidePopupOnTabChange = true;
    /// If false, the popup only displays something. Escape and clicks go to the popup below it.
    bool TakesInput = true;
    /// Keeps the popup open when the player changes pages. Reset when the popup closes.
    bool DontHideFromOutsideScript = false;
    /// The player did not request this popup, even if it opens right after a click. Example: another player's
    /// invitation. Keys and clicks are ignored for a moment after it opens.
    bool IsUnrequested = false;
    /// The popup offers no choice. Keys pressed right after it opens are ignored, so that it does not close
    /// unread.
    bool OnlyInforms = false;
    /// The popup stays open even when all popups are closed at once, for example when the scene changes.
    bool KeepWhenAllClose = false;

    /// The popup's identifier, by default the enumerator with the name of its class. Throws if there is none.
    HardPopup Popup() const;
    /// Whether the popup is completely visible: it is open, and its opening animation has finished.
    bool IsVisible() const;
    /// False if the popup opened unexpectedly. Then no button gets the keyboard focus, and a text field in
    /// use keeps it.
    bool TakesKeys() const { return openReason != OpenReason::Unexpected; }
    /// True for half a second after the popup opens, unless a click opened it. The player cannot have read it
    /// yet, so clicks are ignored.
    bool HasJustOpened() const;
    /// Whether the popup ignores keys, so that the player does not close it before reading it. Popups that
    /// open unexpectedly or offer no choice ignore keys for half a second.
    bool IgnoresKeys() const { return isNew && (OnlyInforms || !TakesKeys()); }
    /// Returns whether to ignore a click on the popup, because it has just opened or is closing. Each click
    /// in this time restarts the half second in which clicks are ignored.
    bool IsMissedClick(QPointF position);
    /// Whether the popup is shown, and neither closing nor temporarily hidden.
    bool IsOpen() const { return state == State::Open; }

    virtual void Show();
    /// Shows the popup and restarts its opening animation, even if the popup is already visible.
    /// `animationTime` is in seconds; `std::nullopt` means the popup's `AnimationTime`.
    void Show(std::optional<double> animationTime);
    /// Plays the closing animation, and then calls `Close`.
    virtual void Hide();
    /// Hides the popup without closing it. `Show` makes it visible again.
    void TemporarilyHide();
    bool IsTemporarilyHidden() const { return state == State::TemporarilyHidden; }
    /// Closes the popup immediately, without the closing animation.
    virtual void Close();
    /// Called when the player closes the popup with its close button or Escape.
    virtual void Dismiss() { Hide(); }
    virtual void HideFromBackgroundClick() { Hide(); }
    /// Called when another popup opens in place of this one.
    virtual void OnReplaced() { Hide(); }
    /// Called when the player changes pages. Closes the popup unless `DontHideFromOutsideScript` is true.
    void HideFromOutsideScript();

    /// Sets an action that is called once, when the popup closes.
    void SetUpCloseAction(std::function<void()> action) { onClose = std::move(action); }
    void SetupCloseOnAnyClick(bool value) { CloseOnAnyClick = value; }

    /// If the popup is closing, closes it immediately, so that it can be opened again.
    void FinishHiding();

Q_SIGNALS:
    void replaced(); ///< the popup was already open and has new content

protected:
    BaseHardPopup();
    /// For popups whose class has another name than their `HardPopup` identifier.
    explicit BaseHardPopup(HardPopup identifier);

    bool DoHideAnimation = true;
    double AnimationTime = 0.1;

    /// Shows the popup with new content, even if it is already open with other content.
    void Reopen();

private:
    /// How the popup was opened. Decides which input it accepts during the first half second.
    enum class OpenReason {
        OpenedByInput,    ///< opened by a click or key: accepts clicks and keys
        OpenedByResponse, ///< opened by a response that the player waited for: accepts keys, but no clicks
        Unexpected        ///< opened without the player's input: accepts neither clicks nor keys
    };
    /// A popup closes in three steps: `Hiding` is the closing animation, `Closing` calls the close action,
    /// and `RaisingOnClose` raises `OnClosePopup`. The action and the event's subscribers may open the popup
    /// again.
    enum class State { Closed, Open, TemporarilyHidden, Hiding, Closing, RaisingOnClose };

    void BeginOpening(double seconds);
    Routine<> MarkAsNewBriefly();
    OpenReason FindOpenReason() const;
    Routine<> CloseAfterAnimation();
    void FinishClosing();

    /// Set by the first call of Popup(), because the constructor does not know the
    /// derived class.
    mutable std::optional<HardPopup> identifier;
    State state = State::Closed;
    double visibleFrom = 0;
    bool isNew = false; ///< opened less than half a second ago
    SingleRoutine newTimer;
    OpenReason openReason = OpenReason::OpenedByInput;
    std::function<void()> onClose;
    Routines hideAnimation;
};

/// A popup that has an identifier, but no class or view of its own.
template<HardPopup Identifier>
class BarePopup : public BaseHardPopup
{
public:
    BarePopup() : BaseHardPopup(Identifier) {}
};

/// For popups that hold data of the signed-in player. `ResetState` removes the data after a sign-out.
class IResetPopupStateOnLogout
{
public:
    virtual ~IResetPopupStateOnLogout() = default;
    virtual void ResetState() = 0;
};
