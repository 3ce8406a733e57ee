#include "tests/stories/Screenshot.h"

#include <QQuickItem>
#include <QRegularExpression>

/// Takes the names of the views, separated by commas. Stores them without the "View" at the end.
Screenshot::Screenshot(const QString &screenNames)
    : screens(QString(screenNames).remove(QRegularExpression(" |View\\b")).split(',', Qt::SkipEmptyParts))
{
    All().insert(screens.begin(), screens.end());
}

Screenshot::Names &Screenshot::All()
{
    static Names all;
    return all;
}

Screenshot::Names Screenshot::GetVisible(const QQuickItem &item)
{
    Names screens;
    if (!item.isVisible())
        return screens;
    // The QML engine names a type after its file. Base types are included, because a view can extend another
    // view.
    for (const auto *type = item.metaObject(); type; type = type->superClass())
        if (const auto file = QString(type->className()).section('_', 0, 0); file.endsWith("View"))
            screens.insert(file.chopped(4));
    for (const auto *child : item.childItems())
        screens.merge(GetVisible(*child));
    return screens;
}

Subscription Screenshot::FailOnLogErrors()
{
    return Log::OnMessage.Subscribe(
        [](auto level, auto text, auto &) { EXPECT_LT(level, Log::Level::Error) << text; });
}

void Screenshot::ExpectVisible(const QQuickView &window) const
{
    const auto visible = GetVisible(*window.contentItem());
    for (const auto &viewModel : screens)
        EXPECT_TRUE(visible.contains(viewModel)) << qPrintable(viewModel) << "View is not visible.";
}
