#pragma once

#include "ui/Widget.h"

/// A label or button with a translated text, whose text key can change while the game runs. A text with a
/// fixed key is set in the QML view instead: `qsTr("collect")`.
class LocalizationText : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    LocalizationText();

    /// Sets or replaces the text key while the game runs. The text changes with the next
    /// `UpdateLocalization`.
    void SetKeyRuntime(std::string_view key) { this->key = key; }
    void UpdateLocalization();

private:
    std::string key;
    Subscription languages;
};
