#pragma once

class PopupManager;

/// With the rows of messages that only open one of them.
void RegisterPartyPopups(PopupManager &popups);
