/*
 * Lets callers register the shop's popups without including their classes.
 */
#pragma once

class PopupManager;

void RegisterShopPopups(PopupManager &popups);
