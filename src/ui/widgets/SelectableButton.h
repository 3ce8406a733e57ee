#pragma once

#include "ui/widgets/BaseAnimatedButton.h"
#include "ui/widgets/TextField.h"

/// One of several buttons of which one is selected, such as the ways to sign in. Selecting the button focuses
/// `InputField`. The Enter key then clicks `SubmitButton`. Both are optional.
class SelectableButton : public BaseAnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")
    Q_PROPERTY(bool selected READ IsSelected NOTIFY selectedChanged)

public:
    Event<> OnSelect; ///< raised by a click; the subscriber selects the button

    TextField *InputField = nullptr;
    Widget *SubmitButton = nullptr;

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
