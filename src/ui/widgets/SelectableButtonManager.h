#pragma once

#include <optional>
#include <vector>

#include "ui/widgets/SelectableButton.h"

/// A group of buttons in which one is selected. The Enter key clicks the `Button` of the selected one.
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
    /// Removes a button, but selects no other one. `newIndex` is the new index of the current button, which
    /// handles the Enter key.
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
