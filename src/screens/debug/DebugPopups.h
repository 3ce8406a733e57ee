/*
 * Declares how the developer tools popup is registered with a manager.
 */
#pragma once

class PopupManager;

void RegisterDebugPopups(PopupManager &popups);
