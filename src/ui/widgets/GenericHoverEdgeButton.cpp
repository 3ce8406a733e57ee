#include "ui/widgets/GenericHoverEdgeButton.h"

#include "ui/navigation/TutorialState.h"

void GenericHoverEdgeButton::SetOnSelectAction(std::function<void(GenericHoverEdgeButton &)> action)
{
    onSelect = std::move(action);
}

void GenericHoverEdgeButton::Select()
{
    if (!SelectOnClick)
        return;
    if (selected && Toggleable) {
        Deselect();
        return;
    }
    Show(true, false);
    if (const auto action = onSelect) // copied, because the action may replace `onSelect`
        action(*this);
}

void GenericHoverEdgeButton::Deselect()
{
    Show(false, false);
}

void GenericHoverEdgeButton::OnPointerEnter()
{
    if (TutorialState::IsCompleted() && (!selected || Toggleable))
        Show(selected, true);
}

void GenericHoverEdgeButton::OnPointerExit()
{
    if (TutorialState::IsCompleted())
        Show(selected, false);
}

void GenericHoverEdgeButton::Show(bool selected, bool highlighted)
{
    if (selected == this->selected && highlighted == this->highlighted)
        return;
    this->selected = selected;
    this->highlighted = highlighted;
    Q_EMIT appearanceChanged();
}
