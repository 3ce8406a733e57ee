#pragma once

#include "ui/Widget.h"

/// A label or button whose text is a key, shown in the player's language.
class LocalizationText : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString key READ ViewKey WRITE SetViewKey NOTIFY keyChanged)

public:
    LocalizationText();

    /// Takes effect with the next `UpdateLocalization`.
    void SetKeyRuntime(std::string_view key);
    void UpdateLocalization();

Q_SIGNALS:
    void keyChanged();

private:
    QString ViewKey() const { return QString::fromStdString(key); }
    void SetViewKey(const QString &key);

    std::string key;
    Subscription languages;
};
