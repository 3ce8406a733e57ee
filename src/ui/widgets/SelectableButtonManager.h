#pragma once

#include <optional>
#include <vector>

#include "ui/widgets/SelectableButton.h"

/// A group of buttons of which one is selected, such as the ways to sign in. The Enter key clicks the widget
/// that belongs to the selected button (`SelectableButton::Button`).
class SelectableButtonManager : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    /// Currently unused.
    Event<int> OnActiveButtonChanged;

    std::vector<SelectableButton *> Buttons;

    /// Adds a button. The first one is selected automatically.
    void AddButton(SelectableButton &button);
    /// Removes a button without selecting another one. `newIndex` is the index of the button that handles the
    /// Enter key from now on.
    void RemoveButton(SelectableButton &button, std::optional<int> newIndex = {});
    void SelectButton(int index);
    void ResetButtons();
    /// Removes all buttons and hides them.
    void ClearButtons();

    Q_INVOKABLE void pressEnter();

private:
    SelectableButton *ActiveButton() const;

    int activeButtonIndex = 0;
};
