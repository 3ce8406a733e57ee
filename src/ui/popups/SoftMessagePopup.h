#pragma once

#include <optional>

#include "ui/Screen.h"

/// A toast: it slides in at the edge of the window, stays a few seconds and goes. A tap runs its action
/// and sends it away; a press holds it.
class SoftMessagePopup : public Screen
{
    SCREEN(SoftMessagePopup)
    WIDGET(title)
    WIDGET(message)
    WIDGET(window) ///< its value is how far it has slid in

public:
    static constexpr double AnimationTime = 0.25;

    std::function<bool()> IsNeeded = [] { return true; };
    std::string Subject;

    /// `remove` is called at the very end and destroys the toast.
    SoftMessagePopup(Screen *parent, std::function<void(SoftMessagePopup &)> remove);

    void Show(std::string_view title, std::string_view message, std::function<void()> onClickAction,
              std::optional<double> customPopupDuration);
    void Hide();
    bool IsHeld() const { return window.IsPressed(); }

private:
    void OnReleased();
    Routine<> HideLater(double seconds);
    Routine<> SlideOut();

    const std::function<void(SoftMessagePopup &)> remove;
    std::function<void()> onClickAction;
    bool leaving = false;
};
