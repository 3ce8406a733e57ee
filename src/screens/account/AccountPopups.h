/*
 * Declares the function that registers the account popups with a PopupManager.
 */
#pragma once

class PopupManager;

void RegisterAccountPopups(PopupManager &popups);
