/*
 * Lets callers register the settings popup without including its class.
 */
#pragma once

class PopupManager;

void RegisterSettingsPopups(PopupManager &popups);
