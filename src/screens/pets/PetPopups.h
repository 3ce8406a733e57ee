#pragma once

class PopupManager;

void RegisterPetPopups(PopupManager &popups);
