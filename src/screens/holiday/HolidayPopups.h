#pragma once

class PopupManager;

void RegisterHolidayPopups(PopupManager &popups);
