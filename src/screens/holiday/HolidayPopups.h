#pragma once

class PopupManager;

/// With the row that brings the event's status, since that may open one of them.
void RegisterHolidayPopups(PopupManager &popups);
