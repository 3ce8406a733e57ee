#include "ui/look/Theme.h"

#include <QMetaProperty>
#include <QQmlEngine>
#include <QQmlFileSelector>

#include <utility>

#include "base/Log.h"
#include "engine/LocalizationManager.h"
#include "ui/look/Fonts.h"
#include "ui/look/NoNetwork.h"
#include "ui/look/PictureProvider.h"
#include "ui/text/Markup.h"
#include "ui/text/TextKeys.h"

Theme *Theme::create(QQmlEngine *engine, QJSEngine *)
{
    // Removes QQmlFileSelector, which searches for a platform-specific variant of each QML file. The game has
    // no such variants, and the search took a fifth of the time to open a page.
    delete engine->findChild<QQmlFileSelector *>();
    Fonts::Load();
    NoNetwork::Install(*engine);
    TextKeys::Install(*engine);
    engine->addImageProvider("look", new PictureProvider);
    auto *theme = new Theme;
    theme->FollowLanguage();
    return theme;
}

/// Updates the line spacing when the language changes. Japanese and Korean texts need no extra space between
/// lines, because their characters are tall.
void Theme::FollowLanguage()
{
    const auto update = [this] {
        const auto userLanguage = LocalizationManager::UserLanguage();
        lineHeight = userLanguage == Language::Japanese || userLanguage == Language::Korean ? 1 : 1.15;
        Q_EMIT lineHeightChanged();
    };
    update();
    language = LocalizationManager::OnLanguageSet.Subscribe(update);
}

Theme &Theme::Of(const QObject &item)
{
    static const int type = qmlTypeId("Game.ui", 1, 0, "Theme");
    return *qmlEngine(&item)->singletonInstance<Theme *>(type);
}

void Theme::SetUsesTouch(bool next)
{
    if (std::exchange(usesTouch, next) != next)
        Q_EMIT usesTouchChanged();
}

QColor Theme::Color(const QString &role)
{
    static const Theme theme;
    if (role.isEmpty())
        return theme.text;
    const auto index = staticMetaObject.indexOfProperty(role.toLatin1().constData());
    if (index >= 0) {
        const auto value = staticMetaObject.property(index).read(&theme);
        if (value.typeId() == QMetaType::QColor)
            return value.value<QColor>();
    }
    Log::Error("There is no colour \"" + role.toStdString() + "\".");
    return theme.text;
}

QString Theme::plainText(const QString &markup) const
{
    return Markup::ToPlainText(markup);
}

QString Theme::accessibleName(QStringList texts) const
{
    texts.removeAll({});
    return texts.join(", ");
}

QFont Theme::Type(const char *family, QFont::Weight weight, int size)
{
    QFont font{QString(family)};
    font.setWeight(weight);
    font.setPixelSize(size);
    // Qt's software renderer cuts off the tails of letters such as "g" if a hinted text is scaled.
    font.setHintingPreference(QFont::PreferNoHinting);
    return font;
}
