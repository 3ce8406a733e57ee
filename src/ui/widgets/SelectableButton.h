#pragma once

#include "ui/widgets/BaseAnimatedButton.h"
#include "ui/widgets/TextField.h"

/// A button of a group in which one button is selected. It may belong to a text field, which gets the
/// keyboard focus when the button is selected, and to another button, which is clicked when the player
/// presses Enter.
class SelectableButton : public BaseAnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")
    Q_PROPERTY(bool selected READ IsSelected NOTIFY selectedChanged)

public:
    Event<> OnSelect; ///< raised by a click; the subscriber decides which button to select

    TextField *InputField = nullptr;
    Widget *Button = nullptr;

    void Select();
    void Deselect();
    bool IsSelected() const { return selected; }
    void PressEnter();

    void OnPointerClick() override { OnSelect(); }
    // The view handles the hover style.
    void OnPointerEnter() override {}
    void OnPointerExit() override {}

Q_SIGNALS:
    void selectedChanged();

private:
    void SetSelected(bool selected);

    bool selected = false;
};
