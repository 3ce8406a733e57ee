/*
 * Keeps a button's selection and the focus of its input field in step.
 */
#include "ui/widgets/SelectableButton.h"

void SelectableButton::Select()
{
    SetSelected(true);
}

void SelectableButton::Deselect()
{
    SetSelected(false);
}

void SelectableButton::PressEnter()
{
    if (selected && SubmitButton)
        SubmitButton->click();
}

void SelectableButton::SetSelected(bool selected)
{
    if (selected != this->selected) {
        this->selected = selected;
        Q_EMIT selectedChanged();
    }
    // Also runs if the selection is unchanged, so that selecting the button again can bring the
    // focus back to its field.
    if (InputField)
        InputField->SetFocused(selected);
}
