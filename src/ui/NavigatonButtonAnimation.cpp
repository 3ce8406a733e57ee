/*
 * Switches a navigation button's image and scale as it is selected, hovered, clicked or disabled.
 * While `disabled` is set, these events change nothing.
 */
#include "ui/NavigatonButtonAnimation.h"

#include "engine/Clock.h"

void NavigatonButtonAnimation::Select()
{
    if (!disabled)
        Show(Image::Selected, 1);
}

void NavigatonButtonAnimation::Deselect()
{
    if (disabled)
        return;
    clicked = false;
    Show(Image::Default, 1);
}

void NavigatonButtonAnimation::SetupHover()
{
    if (!disabled)
        Show(Image::Hovered, 1);
}

void NavigatonButtonAnimation::Disable()
{
    // Drops a pending Enable, which would otherwise undo this at the end of the frame.
    enabling.StopAll();
    disabled = true;
    SetInteractable(false);
}

void NavigatonButtonAnimation::Enable(bool resetColor)
{
    enabling.StopAll();
    enabling.Start(EnableAtEndOfFrame(resetColor));
}

Routine<> NavigatonButtonAnimation::EnableAtEndOfFrame(bool resetColor)
{
    co_await Clock::EndOfFrame();
    disabled = false;
    if (resetColor)
        Show(Image::Default, Scale());
    SetInteractable(true);
}

void NavigatonButtonAnimation::OnPointerClick()
{
    if (!disabled)
        clicked = true;
}

void NavigatonButtonAnimation::OnPointerEnter()
{
    if (!disabled && !IsSelected())
        Show(Image::Hovered, 1.1);
}

void NavigatonButtonAnimation::OnPointerExit()
{
    // After a click the current image stays until Deselect clears `clicked`, and only the scale
    // returns to 1.
    if (!disabled && !IsSelected() && DisableAnimationOnPointerExit)
        Show(clicked ? image : Image::Default, 1);
}

void NavigatonButtonAnimation::Show(Image next, double scale)
{
    // Comes before the early return, because the scale can change while the image stays the same.
    SetScale(scale, 0.1);
    if (next == image)
        return;
    image = next;
    Q_EMIT colorChanged();
}
