#pragma once

#include <vector>

#include "base/Subscriptions.h"
#include "ui/widgets/TextField.h"

/// The fields of a form: Tab goes round them, and Enter in any of them presses the form's button. The view
/// passes Tab on with `Keys.onTabPressed: screen.fields.pressTab()`.
class TabableInputFields : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    /// True: Enter does nothing until the game data is loaded.
    bool RequireDatabaseInitialization = false;

    /// The fields in the order of Tab.
    void Setup(std::vector<TextField *> inputFields, Widget &actionButton);
    void SelectInputFieldByIndex(size_t index);

    Q_INVOKABLE void pressTab() { SelectInputFieldByIndex((currentIndex + 1) % inputFields.size()); }

private:
    std::vector<TextField *> inputFields;
    size_t currentIndex = 0;
    Subscriptions subscriptions;
};
