/*
 * Declares the function that registers the clan event popups.
 */
#pragma once

class PopupManager;

void RegisterClanEventPopups(PopupManager &popups);
