#include "ui/navigation/NavigationTab.h"

NavigationTab::NavigationTab(ViewModel *parent, Content contentType)
    : ViewModel(parent), contentType(contentType)
{
    const auto page = GetPageInfo(contentType);
    button.SetIcon(page.Icon);
    name.SetKeyRuntime(page.NameKey);
    name.UpdateLocalization();
    running.SetVisible(false);
    clicks = button.OnClick.Subscribe([this] { SelectTab(); });
}

bool NavigationTab::Activate()
{
    if (disabled)
        return false;
    button.Select();
    selected = true;
    return true;
}

void NavigationTab::Deactivate()
{
    button.Deselect();
    selected = false;
}

void NavigationTab::Disable()
{
    disabled = true;
    button.Disable();
}

void NavigationTab::Enable()
{
    disabled = false;
    button.Enable(true);
}
