#pragma once

class PopupManager;

void RegisterPlayerPopups(PopupManager &popups);
