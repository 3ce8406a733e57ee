/*
 * Declares the function that registers the quest popups.
 */
#pragma once

class PopupManager;

void RegisterQuestPopups(PopupManager &popups);
