#pragma once

#include <functional>

#include "base/Singleton.h"
#include "data/Enums.h"
#include "ui/navigation/ContentPage.h"
#include "ui/navigation/DisableButtonUntilTutorialCompleted.h"
#include "ui/navigation/NavigationArrowLogic.h"
#include "ui/navigation/NavigationTab.h"
#include "ui/popups/ButtonOpenPopup.h"

/// The tabs at the side of the game and the pages that they open, one at a time. Every switch goes
/// through here. There is one as long as the game scene lasts.
class NavigationManager : public Screen, public Singleton<NavigationManager>
{
    SCREEN(NavigationManager)
    WIDGET(navigationPanel) ///< header and tabs, shown and hidden together
    CONTROL(ButtonOpenPopup, allActivities)
    ROWS(NavigationTab, tabs)
    CONTROL(ScrollRect, tabScroll)
    WIDGET(up)
    WIDGET(down)
    ROWS(ContentPage, contentPages)
    Q_PROPERTY(ContentPage *activePage READ ActivePage NOTIFY pageChanged)

public:
    /// Another page was opened. Static, since popups outlive the navigation.
    static inline Event<> OnTabChanged;

    /// Answers the key of a text that says why the page cannot be left, or nothing.
    std::function<std::string()> ReasonToStay;

    explicit NavigationManager(Screen *parent);

    /// Makes a page and its tab, which stands below the earlier ones.
    template<class Page, class... Args>
    Page &AddPage(Args &&...args)
    {
        auto &page = contentPages.template Add<Page>(std::forward<Args>(args)...);
        page.SetActive(false);
        AddTab(page.ContentType());
        return page;
    }
    NavigationTab &AddTab(Content content);

    /// Opens a page and, with an index above 0, one of the tabs inside it. False when that page is open
    /// already or the player has to stay.
    bool SelectTab(Content content, int tabIndex = 0);
    /// The page from which the player has come to this one.
    void GoBack() { SelectTab(previousContent); }
    /// A tab inside the open page, after a switch that was started elsewhere.
    void SetupTabOfActiveContent(int tabIndex);
    void SetupNavigationUI(bool visible) { navigationPanel.SetVisible(visible); }

    ContentPage *ActivePage() const { return activePage; }
    Content ActiveContent() const { return activeContent; }

    // Without a caller in the game.
    NavigationTab *ActiveTab() const { return activeTab; }
    void SelectSkillTab(Skill skill);

Q_SIGNALS:
    void pageChanged();

protected:
    void OnShown() override;

private:
    bool IsOpen(Content content) const { return activePage && activePage->ContentType() == content; }
    bool HasToStay() const;
    void OnActiveTabChanged(NavigationTab &tab, Content content);

    NavigationArrowLogic arrows{tabScroll, up, down};
    DisableButtonUntilTutorialCompleted waiting{allActivities};
    ContentPage *activePage = nullptr;
    NavigationTab *activeTab = nullptr;
    Content activeContent = Content::None;
    Content previousContent = Content::HomePage;
    Subscriptions selections;
};
