#pragma once

class PopupManager;

void RegisterSkillingPopups(PopupManager &popups);
