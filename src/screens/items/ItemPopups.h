#pragma once

class PopupManager;

void RegisterItemPopups(PopupManager &popups);
