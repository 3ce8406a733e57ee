#pragma once

#include <optional>
#include <vector>

#include "ui/widgets/SelectableButton.h"

/// A group of buttons in which one is selected. Enter clicks the button that belongs to the selected one.
class SelectableButtonManager : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    /// Raised by the code that changes the selection, not by this class.
    Event<int> OnActiveButtonChanged;

    std::vector<SelectableButton *> Buttons;

    /// Adds a button. The first one is selected automatically.
    void AddButton(SelectableButton &button);
    /// Removes a button. `newIndex` becomes the index of the active button, but that button is not selected
    /// until the next `SelectButton`.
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
