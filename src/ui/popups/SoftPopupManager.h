#pragma once

#include "ui/Rows.h"
#include "ui/popups/Popups.h"
#include "ui/popups/SoftMessagePopup.h"

/// Shows toasts side by side in the line of messages. Each scene has its own.
class SoftPopupManager : public Screen
{
    SCREEN(SoftPopupManager)
    ROWS(SoftMessagePopup, activeMessages)

public:
    explicit SoftPopupManager(Screen *parent = nullptr);
    ~SoftPopupManager() override;
    /// Null between two scenes.
    static SoftPopupManager *Instance();

    void ShowSoftMessagePopup(std::string title, std::string message, SoftMessage options = {});
    /// Sends those away that are no longer needed. Whoever shows such toasts calls it when that may be so.
    void RemoveOutdated();

private:
    bool IsTold(const std::string &subject);
    Routine<> ShowLater(std::string title, std::string message, SoftMessage options);

    double lastShown;
    size_t asked = 0; ///< for how many toasts
};
