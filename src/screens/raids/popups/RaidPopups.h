/*
 * Declares the registration function for raid popups; a forward declaration suffices.
 */
#pragma once

class PopupManager;

void RegisterRaidPopups(PopupManager &popups);
