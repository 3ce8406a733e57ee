#pragma once

class PopupManager;

void RegisterCombatPopups(PopupManager &popups);
