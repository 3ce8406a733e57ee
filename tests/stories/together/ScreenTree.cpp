#include "tests/stories/together/ScreenTree.h"

#include <QMetaProperty>

namespace
{
void Collect(Screen &root, bool alsoHidden, std::vector<Screen *> &screens)
{
    if (!alsoHidden && !root.IsActive())
        return;
    screens.push_back(&root);
    for (auto *screen : root.ChildScreens())
        Collect(*screen, alsoHidden, screens);
}

Widget *WidgetIn(const Screen &screen, int property)
{
    return qobject_cast<Widget *>(screen.metaObject()->property(property).read(&screen).value<QObject *>());
}
} // namespace

std::vector<Screen *> ScreenTree::ActiveScreens(Screen &root)
{
    std::vector<Screen *> screens;
    Collect(root, false, screens);
    return screens;
}

std::vector<Screen *> ScreenTree::AllScreens(Screen &root)
{
    std::vector<Screen *> screens;
    Collect(root, true, screens);
    return screens;
}

std::vector<Widget *> ScreenTree::WidgetsOf(const Screen &screen)
{
    std::vector<Widget *> widgets;
    for (int i = 0; i < screen.metaObject()->propertyCount(); ++i)
        if (auto *widget = WidgetIn(screen, i))
            widgets.push_back(widget);
    return widgets;
}

std::string ScreenTree::NameOf(const Screen &screen, const Widget &widget)
{
    const auto *type = screen.metaObject();
    for (int i = 0; i < type->propertyCount(); ++i)
        if (WidgetIn(screen, i) == &widget)
            return std::string(type->className()) + '.' + type->property(i).name();
    return type->className();
}
