#include "ui/navigation/NavigationManager.h"

#include "ui/popups/HardPopup.h"
#include "ui/popups/Popups.h"

namespace
{
template<class List>
auto *Find(const List &list, Content content)
{
    for (auto &entry : list)
        if (entry.ContentType() == content)
            return &entry;
    return decltype(&*list.begin())(nullptr);
}
} // namespace

NavigationManager::NavigationManager(ViewModel *parent) : ViewModel(parent)
{
    allActivities.PopupType = HardPopup::ExpandedActivitiesPopup;
}

NavigationTab &NavigationManager::AddTab(Content content)
{
    auto &tab = tabs.Add(content);
    selections.Subscribe(tab.OnSelectTab,
                         [this](auto &tab, Content content) { OnActiveTabChanged(tab, content); });
    return tab;
}

void NavigationManager::OnShown()
{
    navigationPanel.SetValue(0);
    navigationPanel.SetValue(1, 0.25); // the panel slides in
    if (activeContent == Content::None && tabs.Size() > 0)
        tabs[0].SelectTab();
}

bool NavigationManager::ShowReasonToStay() const
{
    const auto reason = ReasonToStay ? ReasonToStay() : std::string();
    if (!reason.empty())
        Popups::ShowError(reason);
    return !reason.empty();
}

void NavigationManager::OnActiveTabChanged(NavigationTab &tab, Content content)
{
    if (IsOpen(content))
        return;
    if (ShowReasonToStay()) {
        tab.Deactivate();
        return;
    }
    auto *page = Find(contentPages, content);
    if (!page) {
        Log::Info("This tab doesn't have a page: " + EnumName(content));
        return;
    }
    if (!tab.Activate())
        return;
    activeTab = &tab;
    for (auto &other : tabs)
        if (&other != &tab)
            other.Deactivate();
    if (activePage)
        activePage->SetActive(false);
    activePage = page;
    activeContent = content;
    page->SetActive(true);
    Q_EMIT pageChanged();
    OnTabChanged();
}

bool NavigationManager::SelectTab(Content content, int tabIndex)
{
    if (IsOpen(content) || ShowReasonToStay())
        return false;
    if (auto *tab = Find(tabs, content))
        OnActiveTabChanged(*tab, content);
    if (!activePage)
        return true;
    SetupNavigationUI(activePage->ShowNavigationPanelAndHeader);
    SetupTabOfActiveContent(tabIndex);
    return true;
}

void NavigationManager::SelectSkillTab(Skill skill)
{
    const auto name = EnumName(skill);
    if (const auto content = EnumFromName<Content>(name))
        SelectTab(*content);
    else
        Log::Warning("Couldn't parse skill " + name + " to a Content enum");
}

void NavigationManager::SetupTabOfActiveContent(int tabIndex)
{
    if (tabIndex <= 0)
        return;
    Log::Info("Trying to select tab: " + std::to_string(tabIndex));
    if (activePage)
        activePage->Panels()->SelectPanel(tabIndex);
}
