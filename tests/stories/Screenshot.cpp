#include "tests/stories/Screenshot.h"

#include <QQuickItem>
#include <QRegularExpression>

/// Takes the names of the views, separated by commas. Stores them without the "View" at the end.
Screenshot::Screenshot(const QString &viewNames)
    : views(QString(viewNames).remove(QRegularExpression(" |View\\b")).split(',', Qt::SkipEmptyParts))
{
    AllViews().insert(views.begin(), views.end());
}

Screenshot::ViewNames &Screenshot::AllViews()
{
    static ViewNames all;
    return all;
}

Screenshot::ViewNames Screenshot::GetVisibleViews(const QQuickItem &item)
{
    ViewNames views;
    if (!item.isVisible())
        return views;
    // The QML engine names a type after its file. Base types are included, because a view can extend another
    // view.
    for (const auto *type = item.metaObject(); type; type = type->superClass())
        if (const auto file = QString(type->className()).section('_', 0, 0); file.endsWith("View"))
            views.insert(file.chopped(4));
    for (const auto *child : item.childItems())
        views.merge(GetVisibleViews(*child));
    return views;
}

Subscription Screenshot::FailOnLogErrors()
{
    return Log::OnMessage.Subscribe(
        [](auto level, auto text, auto &) { EXPECT_LT(level, Log::Level::Error) << text; });
}

void Screenshot::ExpectVisible(const QQuickView &window) const
{
    const auto visible = GetVisibleViews(*window.contentItem());
    for (const auto &viewModel : views)
        EXPECT_TRUE(visible.contains(viewModel)) << qPrintable(viewModel) << "View is not visible.";
}
