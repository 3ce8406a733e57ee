#pragma once

#include "data/settings/TogglableSoftMessagePopupType.h"
#include "ui/Rows.h"
#include "ui/popups/SoftMessagePopup.h"

/// How a toast differs from the usual one.
struct SoftMessage {
    std::function<void()> onClickAction = {};
    /// Seconds on screen, without sliding in and out.
    std::optional<double> customAnimationTime = {};
    double delaySeconds = 0;
    /// The player can silence all toasts of one type.
    TogglableSoftMessagePopupType type = TogglableSoftMessagePopupType::None;
    /// For one that waits long for an answer: whether the player still has to be told.
    std::function<bool()> isNeeded = {};
};

/// Shows toasts above one another, the newest at the bottom. Each scene has its own.
class SoftPopupManager : public Screen
{
    SCREEN(SoftPopupManager)
    ROWS(SoftMessagePopup, activeMessages)
    WIDGET(floor) ///< its value is where in the window the toasts stand; 0 for the lower edge

public:
    explicit SoftPopupManager(Screen *above = nullptr);
    ~SoftPopupManager() override;
    /// Null between two scenes.
    static SoftPopupManager *Instance();

    /// New toasts leave that button free; null for none.
    void StayAbove(const Widget *button) { lowest = button; }
    void ShowSoftMessagePopup(std::string title, std::string message, SoftMessage options = {});
    /// Sends those away that are no longer needed. Whoever shows such toasts calls it when that may be so.
    void DropNeedless();

private:
    Routine<> ShowLater(std::string title, std::string message, SoftMessage options);

    double lastShown;
    const Widget *lowest = nullptr;
};
