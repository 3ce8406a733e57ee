#include "ui/text/TextKeys.h"

#include <QCoreApplication>
#include <QQmlEngine>

#include "engine/LocalizationManager.h"
#include "ui/look/Fonts.h"

void TextKeys::Install(QQmlEngine &engine)
{
    QCoreApplication::installTranslator(new TextKeys(engine));
    // Translates the views again later. If the first view is still under construction, its texts would
    // otherwise keep showing their keys.
    QMetaObject::invokeMethod(&engine, &QQmlEngine::retranslate, Qt::QueuedConnection);
}

TextKeys::TextKeys(QQmlEngine &engine) : QTranslator(&engine)
{
    language = LocalizationManager::OnLanguageSet.Subscribe([&engine] {
        Fonts::UseLanguage(LocalizationManager::UserLanguage());
        engine.retranslate();
    });
}

QString TextKeys::translate(const char *context, const char *key, const char *, int) const
{
    if (context[0] == 'Q' && std::isupper(context[1]))
        return {}; // one of Qt's own texts
    return QString::fromStdString(LocalizationManager::GetLocalizedValue(key));
}
