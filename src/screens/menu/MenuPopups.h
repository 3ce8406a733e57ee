#pragma once

class PopupManager;

void RegisterMenuPopups(PopupManager &popups);
