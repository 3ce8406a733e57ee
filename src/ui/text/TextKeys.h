#pragma once

#include <QTranslator>

#include "base/Event.h"

class QQmlEngine;

/// Translates text keys in QML views, such as qsTr("collect"), and updates the views when the language
/// changes.
class TextKeys : public QTranslator
{
public:
    /// Installs the translator for all views of this engine. The engine owns it.
    static void Install(QQmlEngine &engine);

    bool isEmpty() const override { return false; }
    QString translate(const char *context, const char *key, const char *note, int count) const override;

private:
    explicit TextKeys(QQmlEngine &engine);

    Subscription language;
};
