#pragma once

#include <gtest/gtest.h>

#include "ui/popups/SoftPopupManager.h"

/// Taps the first toast whose message contains `part`.
inline void TapToast(std::string_view part)
{
    for (auto &toast : SoftPopupManager::Instance()->activeMessages)
        if (toast.message.Text().find(part) != std::string::npos) {
            toast.window.press(true);
            return toast.window.press(false);
        }
    ADD_FAILURE() << "No toast says " << part;
}
