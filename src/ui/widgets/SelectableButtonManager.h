#pragma once

#include <optional>
#include <vector>

#include "ui/widgets/SelectableButton.h"

/// A row of buttons of which one is selected. Enter presses what belongs to that one.
class SelectableButtonManager : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    /// Raised by whoever changes the selection, not by the group.
    Event<int> OnActiveButtonChanged;

    std::vector<SelectableButton *> Buttons;

    /// The first one is selected.
    void AddButton(SelectableButton &button);
    /// A new index selects nothing until the next `SelectButton`.
    void RemoveButton(SelectableButton &button, std::optional<int> newIndex = {});
    void SelectButton(int index);
    void ResetButtons();
    /// The same, and nobody sees them any more.
    void ClearButtons();

    Q_INVOKABLE void pressEnter();

private:
    SelectableButton *ActiveButton() const;

    int activeButtonIndex = 0;
};
