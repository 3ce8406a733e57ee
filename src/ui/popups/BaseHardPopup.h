#pragma once

#include <optional>

#include "engine/RoutineSlot.h"
#include "ui/popups/CloseButton.h"

/// Every popup has a number. Only who names another's reads HardPopup.h, which grows with each new one.
enum class HardPopup;

/// A modal popup: made once, then shown and hidden as often as needed. Open it with
/// `Popups::Open<LootPopup>(…)`, which calls its own `Setup`; that ends with `Show()`.
class BaseHardPopup : public Screen
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    WIDGET(window)              ///< all of it, as it grows and shrinks
    CONTROL(CloseButton, close) ///< the cross in its corner
    Q_PROPERTY(bool takesInput MEMBER TakesInput CONSTANT)
    Q_PROPERTY(bool takesKeys READ TakesKeys)

public:
    static inline Event<HardPopup> OnOpenPopup; ///< a popup was shown
    static inline Event<HardPopup> OnClosePopup;

    Event<> OnBeginHide;

    bool UseBlockingBackground = true;
    /// It keeps the player from what lies beneath by itself.
    bool HasOwnBackground = false;
    bool CanCloseWithEsc = true;
    /// False: it stays until the game ends.
    bool CanCloseAtAll = true;
    bool CloseFromBackgroundClick = true;
    bool CloseOnAnyClick = false;
    bool HidePopupOnTabChange = true;
    /// False: it is only looked at. Escape and presses go to the popup beneath it.
    bool TakesInput = true;
    /// Keeps it through tab changes until it closes.
    bool DontHideFromOutsideScript = false;
    /// Nobody has asked for it, whatever opens it: another player's question, or what comes along with a
    /// press that was meant for something else.
    bool IsUnrequested = false;
    /// It has nothing to choose, so a key pressed right after it has opened does not close it unread.
    bool OnlyInforms = false;
    /// Also when everything is closed or hidden at once, as with a change of scenes.
    bool KeepWhenAllClose = false;

    /// The number that bears its class's name. Throws when there is none.
    HardPopup Popup() const;
    /// Open and at its full size.
    bool IsVisible() const;
    /// Else the keyboard stays where it is, until he turns to it.
    bool TakesKeys() const { return arrival != Arrival::Unasked; }
    /// So lately that nobody can have read it: a key or press that it would not take was meant for something
    /// else.
    bool HasJustOpened() const;
    /// A key that would close it was pressed too early to be meant for it.
    bool IgnoresKeys() const { return isNew && (OnlyInforms || !TakesKeys()); }
    /// Whether a press there hits it while it is unread, or on its way out. Whoever goes on pressing, also
    /// beside it, has not seen it either.
    bool IsMissedClick(QPointF press);
    /// Shown, and not on its way out.
    bool IsOpen() const { return state == State::Open; }

    virtual void Show();
    /// Begins anew at size 0, also when it is visible.
    void Show(std::optional<double> animationTime);
    /// Closes it after its animation.
    virtual void Hide();
    /// Out of sight but still open; `Show` brings it back.
    void TemporarilyHide();
    bool IsTemporarilyHidden() const { return state == State::OutOfSight; }
    /// Closes it at once.
    virtual void Close();
    /// The player closes it, with its cross or Escape.
    virtual void Dismiss() { Hide(); }
    virtual void HideFromBackgroundClick() { Hide(); }
    /// The next popup asks for its place.
    virtual void OnReplaced() { Hide(); }
    void HideFromOutsideScript();

    /// Called once, when it closes.
    void SetUpCloseAction(std::function<void()> action) { onClose = std::move(action); }
    void SetupCloseOnAnyClick(bool value) { CloseOnAnyClick = value; }

    /// Ends a hiding that is under way: whoever wants the popup again gets a closed one.
    void FinishHiding();

Q_SIGNALS:
    void replaced(); ///< it was open, and says something else now

protected:
    BaseHardPopup();
    /// For a class with another name than its number.
    explicit BaseHardPopup(HardPopup popup);

    bool DoHideAnimation = true;
    double AnimationTime = 0.1;

    /// For one that anybody may need while it still tells or asks something else.
    void Reopen();

private:
    /// What it takes of the player when it opens.
    enum class Arrival {
        Asked,   ///< keys and presses: he has pressed for it
        Awaited, ///< keys, since it may be the answer that he waits for. He presses what he has seen before
        Unasked  ///< neither
    };
    /// Closing tells others in two steps, and each of them may open the popup again.
    enum class State { Closed, Open, OutOfSight, Hiding, Closing, ClosingTold };

    void Arrive(double seconds);
    Routine<> BeNewForAMoment();
    Arrival HowItArrives() const;
    Routine<> CloseAfterAnimation();
    void FinishClosing();

    mutable std::optional<HardPopup> popup; ///< a constructor cannot know its class, so it is looked up later
    State state = State::Closed;
    double visibleFrom = 0;
    bool isNew = false; ///< nobody can have read it yet
    RoutineSlot newness;
    Arrival arrival = Arrival::Asked;
    std::function<void()> onClose;
    Routines hiding;
};

/// A popup that has a number but nothing to show yet.
template<HardPopup Number>
class BarePopup : public BaseHardPopup
{
public:
    BarePopup() : BaseHardPopup(Number) {}
};

/// For popups that keep something which belongs to one login.
class IResetPopupStateOnLogout
{
public:
    virtual ~IResetPopupStateOnLogout() = default;
    virtual void ResetState() = 0;
};
