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
    /// The toasts stand beside it, on the side with more room; empty for none.
    Q_PROPERTY(QRectF free MEMBER free NOTIFY freeChanged)

public:
    explicit SoftPopupManager(Screen *above = nullptr);
    ~SoftPopupManager() override;
    /// Null between two scenes.
    static SoftPopupManager *Instance();

    /// Toasts leave that part of a popup free; null for none. The popup may still be growing. Between two
    /// scenes, nothing happens.
    static void StayAbove(const Widget *part) { LeaveFree(&SoftPopupManager::lowest, part); }
    static void StayBeside(const Widget *part) { LeaveFree(&SoftPopupManager::beside, part); }
    void ShowSoftMessagePopup(std::string title, std::string message, SoftMessage options = {});
    /// Sends those away that are no longer needed. Whoever shows such toasts calls it when that may be so.
    void DropNeedless();

Q_SIGNALS:
    void freeChanged();

private:
    static void LeaveFree(const Widget *SoftPopupManager::*side, const Widget *part);
    void FollowPage();
    void FollowPopup();
    Routine<> FollowPopupSoon();
    Routine<> ShowLater(std::string title, std::string message, SoftMessage options);

    double lastShown;
    const Widget *lowest = nullptr;
    const Widget *beside = nullptr;
    QRectF free;
};
