#pragma once

#include "ui/Widget.h"

/// A label or button that shows a translated text. Only needed if C++ code changes the text key. Views set a
/// text that never changes by themselves: `qsTr("collect")`.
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
