/*
 * Declares the function that adds the loadout popups to a manager.
 */
#pragma once

class PopupManager;

void RegisterLoadoutPopups(PopupManager &popups);
