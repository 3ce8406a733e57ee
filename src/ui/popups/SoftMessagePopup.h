#pragma once

#include <optional>

#include "ui/ViewModel.h"

/// A toast: slides in at the edge of the window and disappears after a few seconds. A tap runs its action and
/// closes it. The toast stays while the player holds it down.
class SoftMessagePopup : public ViewModel
{
    VIEW_MODEL(SoftMessagePopup)
    WIDGET(title)
    WIDGET(message)
    WIDGET(window) ///< the whole toast; its value is how far it has slid in, from 0 to 1

public:
    static constexpr double AnimationTime = 0.25;

    std::string Subject;

    /// `remove` is called after the toast has slid out, and has to destroy it.
    SoftMessagePopup(ViewModel *parent, std::function<void(SoftMessagePopup &)> remove);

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
    bool isClosing = false;
};
