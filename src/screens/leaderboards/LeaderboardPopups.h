#pragma once

class PopupManager;

void RegisterLeaderboardPopups(PopupManager &popups);
