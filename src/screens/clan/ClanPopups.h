/*
 * Declares the function that registers the popups of the clan screens.
 */
#pragma once

class PopupManager;

void RegisterClanPopups(PopupManager &popups);
