#pragma once

#include <optional>
#include <vector>

#include "ui/widgets/SelectableButton.h"

/// A group of buttons of which one is selected, such as the ways to sign in.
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
    /// Removes a button. `newIndex` is the new index of the selected button, if removing changes it.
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
