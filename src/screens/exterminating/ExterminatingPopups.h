/*
 * Declares the function that registers the Exterminating shop with a `PopupManager`.
 */
#pragma once

class PopupManager;

void RegisterExterminatingPopups(PopupManager &popups);
