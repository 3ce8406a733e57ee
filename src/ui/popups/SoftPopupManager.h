#pragma once

#include "ui/Rows.h"
#include "ui/popups/Popups.h"
#include "ui/popups/SoftMessagePopup.h"

/// Shows toasts above one another, the newest at the bottom. Each scene has its own.
class SoftPopupManager : public Screen
{
    SCREEN(SoftPopupManager)
    ROWS(SoftMessagePopup, activeMessages)
    WIDGET(floor) ///< its value is where in the window the toasts stand; 0 for the lower edge
    WIDGET(page)  ///< visible while there is one below them, and no fight or the like has the window

public:
    explicit SoftPopupManager(Screen *above = nullptr);
    ~SoftPopupManager() override;
    /// Null between two scenes.
    static SoftPopupManager *Instance();

    /// Toasts leave that button free; null for none. Its popup may still be growing.
    void StayAbove(const Widget *button);
    void ShowSoftMessagePopup(std::string title, std::string message, SoftMessage options = {});
    /// Sends those away that are no longer needed. Whoever shows such toasts calls it when that may be so.
    void DropNeedless();

private:
    void FollowPage();
    void FollowButton() { floor.SetValue(lowest ? lowest->Place().top() : 0); }
    Routine<> FollowButtonSoon();
    Routine<> ShowLater(std::string title, std::string message, SoftMessage options);

    double lastShown;
    const Widget *lowest = nullptr;
};
