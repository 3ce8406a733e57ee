#pragma once

#include "ui/widgets/BaseAnimatedButton.h"
#include "ui/widgets/TextField.h"

/// A button of a group of which one is selected. It may have an input field, which gets the caret then,
/// and a button that Enter presses.
class SelectableButton : public BaseAnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")
    Q_PROPERTY(bool selected READ IsSelected NOTIFY selectedChanged)

public:
    Event<> OnSelect; ///< pressed; whoever hears of it decides what to select

    TextField *InputField = nullptr;
    Widget *Button = nullptr;

    void Select();
    void Deselect();
    bool IsSelected() const { return selected; }
    void PressEnter();

    void OnPointerClick() override { OnSelect(); }
    // How it looks under the pointer is up to its view.
    void OnPointerEnter() override {}
    void OnPointerExit() override {}

Q_SIGNALS:
    void selectedChanged();

private:
    void SetSelected(bool selected);

    bool selected = false;
};
