#pragma once

class PopupManager;

void RegisterChatPopups(PopupManager &popups);
