#include "tests/stories/together/ScreenTree.h"

#include <QMetaProperty>

namespace
{
void Collect(ViewModel &root, bool alsoHidden, std::vector<ViewModel *> &screens)
{
    if (!alsoHidden && !root.IsActive())
        return;
    screens.push_back(&root);
    for (auto *viewModel : root.ChildViewModels())
        Collect(*viewModel, alsoHidden, screens);
}

Widget *WidgetIn(const ViewModel &viewModel, int property)
{
    return qobject_cast<Widget *>(
        viewModel.metaObject()->property(property).read(&viewModel).value<QObject *>());
}
} // namespace

std::vector<ViewModel *> ScreenTree::ActiveScreens(ViewModel &root)
{
    std::vector<ViewModel *> screens;
    Collect(root, false, screens);
    return screens;
}

std::vector<ViewModel *> ScreenTree::AllScreens(ViewModel &root)
{
    std::vector<ViewModel *> screens;
    Collect(root, true, screens);
    return screens;
}

std::vector<Widget *> ScreenTree::WidgetsOf(const ViewModel &viewModel)
{
    std::vector<Widget *> widgets;
    for (int i = 0; i < viewModel.metaObject()->propertyCount(); ++i)
        if (auto *widget = WidgetIn(viewModel, i))
            widgets.push_back(widget);
    return widgets;
}

std::string ScreenTree::NameOf(const ViewModel &viewModel, const Widget &widget)
{
    const auto *type = viewModel.metaObject();
    for (int i = 0; i < type->propertyCount(); ++i)
        if (WidgetIn(viewModel, i) == &widget)
            return std::string(type->className()) + '.' + type->property(i).name();
    return type->className();
}
