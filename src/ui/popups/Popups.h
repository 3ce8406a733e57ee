#pragma once

#include "ui/popups/SoftPopupManager.h"

/// What most features want of popups and toasts, in one line each. Texts may use the game's own tags, so
/// players' words are escaped before they go in.
namespace Popups
{
struct MessageOptions {
    bool HidePopupOnTop = false; ///< which makes room for the message
    bool KeepOnTabChange = false;
};

/// A message to read and close.
void ShowMessage(std::string_view message, MessageOptions options = {});
/// The same with the text of a key, and with values in its places {0}, {1}…
void ShowLocalized(std::string_view key);
void ShowLocalized(std::string_view key, const std::vector<std::string> &values);
/// Returns at once when no message is open.
Routine<> UntilMessageIsClosed();

void ShowToast(std::string title, std::string message, SoftMessage options = {});

/// Covers the game until `HideLoading`, or until the request has waited too long.
void ShowLoading();
void HideLoading();
void CloseAll();
} // namespace Popups
