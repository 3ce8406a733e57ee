#pragma once

#include <vector>

#include "base/Subscriptions.h"
#include "ui/widgets/TextField.h"

/// The text fields of a form. The Tab key moves from field to field, and Enter clicks the form's button. The
/// view has to forward the Tab key: `Keys.onTabPressed: viewModel.fields.pressTab()`.
class TabableInputFields : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    /// If true, Enter does nothing until the game data is loaded.
    bool RequireDatabaseInitialization = false;

    /// Sets the fields, in Tab order, and the button that Enter clicks.
    void Setup(std::vector<TextField *> inputFields, Widget &actionButton);
    void SelectInputFieldByIndex(size_t index);

    Q_INVOKABLE void pressTab() { SelectInputFieldByIndex((currentIndex + 1) % inputFields.size()); }

private:
    std::vector<TextField *> inputFields;
    size_t currentIndex = 0;
    Subscriptions subscriptions;
};
