#pragma once

#include <functional>

#include "base/Singleton.h"
#include "data/Enums.h"
#include "ui/navigation/ContentPage.h"
#include "ui/navigation/DisableButtonUntilTutorialCompleted.h"
#include "ui/navigation/NavigationArrowLogic.h"
#include "ui/navigation/NavigationTab.h"
#include "ui/popups/ButtonOpenPopup.h"

/// The tabs at the side of the game and the pages that they open, one at a time. Every change of pages goes
/// through this class. Created with the game scene.
class NavigationManager : public ViewModel, public Singleton<NavigationManager>
{
    VIEW_MODEL(NavigationManager)
    WIDGET(navigationPanel) ///< the header and the tabs, shown and hidden together
    CONTROL(ButtonOpenPopup, allActivities)
    ROWS(NavigationTab, tabs)
    CONTROL(ScrollRect, tabScroll)
    WIDGET(up)
    WIDGET(down)
    ROWS(ContentPage, contentPages)
    Q_PROPERTY(ContentPage *activePage READ ActivePage NOTIFY pageChanged)

public:
    /// Raised after another page was opened. Static, because popups exist longer than the navigation.
    static inline Event<> OnTabChanged;

    /// Returns the text key of the reason why the page cannot be left now, or an empty string.
    std::function<std::string()> ReasonToStay;

    explicit NavigationManager(ViewModel *parent);

    /// Creates a page, and appends its tab to the others.
    template<class Page, class... Args>
    Page &AddPage(Args &&...args)
    {
        auto &page = contentPages.template Add<Page>(std::forward<Args>(args)...);
        page.SetActive(false);
        AddTab(page.ContentType());
        return page;
    }
    NavigationTab &AddTab(Content content);

    /// Selects the tab of a page, which opens the page. If `tabIndex` is above 0, also selects one of the
    /// tabs inside the page. Returns false if the page is already open or the current page cannot be left.
    bool SelectTab(Content content, int tabIndex = 0);
    /// Selects a tab inside the open page.
    void SetupTabOfActiveContent(int tabIndex);
    void SetupNavigationUI(bool visible) { navigationPanel.SetVisible(visible); }

    ContentPage *ActivePage() const { return activePage; }
    Content ActiveContent() const { return activeContent; }

    // The following functions are currently unused.
    NavigationTab *ActiveTab() const { return activeTab; }
    void SelectSkillTab(Skill skill);

Q_SIGNALS:
    void pageChanged();

protected:
    void OnShown() override;

private:
    bool IsOpen(Content content) const { return activePage && activePage->ContentType() == content; }
    bool ShowReasonToStay() const;
    void OnActiveTabChanged(NavigationTab &tab, Content content);

    NavigationArrowLogic arrows{tabScroll, up, down};
    DisableButtonUntilTutorialCompleted tutorialLock{allActivities};
    ContentPage *activePage = nullptr;
    NavigationTab *activeTab = nullptr;
    Content activeContent = Content::None;
    Subscriptions selections;
};
