#include "ui/navigation/NavigatonButtonAnimation.h"

#include "engine/Clock.h"

void NavigatonButtonAnimation::Select()
{
    if (!disabled)
        Show(Image::Selected);
}

void NavigatonButtonAnimation::Deselect()
{
    if (disabled)
        return;
    clicked = false;
    Show(Image::Default);
}

void NavigatonButtonAnimation::SetupHover()
{
    if (!disabled)
        Show(Image::Hovered);
}

void NavigatonButtonAnimation::Disable()
{
    enabling.Stop();
    disabled = true;
    SetInteractable(false);
}

void NavigatonButtonAnimation::Enable(bool resetColor)
{
    enabling.Start(EnableAtEndOfFrame(resetColor));
}

Routine<> NavigatonButtonAnimation::EnableAtEndOfFrame(bool resetColor)
{
    co_await Clock::EndOfFrame();
    disabled = false;
    if (resetColor)
        Show(Image::Default, grown);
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
        Show(Image::Hovered, true);
}

void NavigatonButtonAnimation::OnPointerExit()
{
    if (!disabled && !IsSelected() && EndsHighlightOnPointerExit)
        Show(clicked ? image : Image::Default);
}

void NavigatonButtonAnimation::Show(Image next, bool grown)
{
    if (next == image && grown == this->grown)
        return;
    image = next;
    this->grown = grown;
    Q_EMIT colorChanged();
}
