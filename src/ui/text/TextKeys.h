#pragma once

#include <QTranslator>

#include "base/Event.h"

class QQmlEngine;

/// Lets views name their fixed captions by text key, as qsTr("collect"). They follow the language.
class TextKeys : public QTranslator
{
public:
    /// Serves the views of that engine for as long as it lives.
    static void Serve(QQmlEngine &engine);

    bool isEmpty() const override { return false; }
    QString translate(const char *context, const char *key, const char *note, int count) const override;

private:
    explicit TextKeys(QQmlEngine &engine);

    Subscription language;
};
