#pragma once

#include "ui/Widget.h"

/// A label or button whose text is a key, shown in the player's language. Captions that never change
/// stand in the view instead: `qsTr("collect")`.
class LocalizationText : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    LocalizationText();

    /// Takes effect with the next `UpdateLocalization`.
    void SetKeyRuntime(std::string_view key) { this->key = key; }
    void UpdateLocalization();

private:
    std::string key;
    Subscription languages;
};
