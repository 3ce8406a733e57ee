#pragma once

#include "ui/Rows.h"
#include "ui/popups/Popups.h"
#include "ui/popups/SoftMessagePopup.h"

/// Shows toasts side by side in the message bar. Each scene has its own manager.
class SoftPopupManager : public ViewModel
{
    VIEW_MODEL(SoftPopupManager)
    ROWS(SoftMessagePopup, activeMessages)

public:
    explicit SoftPopupManager(ViewModel *parent = nullptr);
    ~SoftPopupManager() override;
    /// Returns `nullptr` while the game changes from the main menu to the game scene or back.
    static SoftPopupManager *Instance();

    void ShowSoftMessagePopup(std::string title, std::string message, ToastOptions options = {});

private:
    bool IsSubjectVisible(const std::string &subject);
    Routine<> ShowLater(std::string title, std::string message, ToastOptions options);

    double lastShown;
    size_t requestCount = 0; ///< number of toasts requested so far
};
