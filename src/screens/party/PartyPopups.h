/*
 * Declares the registration of the party popups without pulling in the headers of the popups
 * themselves.
 */
#pragma once

class PopupManager;

void RegisterPartyPopups(PopupManager &popups);
