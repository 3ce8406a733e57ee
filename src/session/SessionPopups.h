#pragma once

class PopupManager;

void RegisterSessionPopups(PopupManager &popups);
