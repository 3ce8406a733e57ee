/*
 * Declares the function that registers the inventory's popups with a `PopupManager`.
 */
#pragma once

class PopupManager;

void RegisterInventoryPopups(PopupManager &popups);
