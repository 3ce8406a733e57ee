/*
 * Offers the registration of the market's popups without including their headers.
 */
#pragma once

class PopupManager;

void RegisterMarketPopups(PopupManager &popups);
