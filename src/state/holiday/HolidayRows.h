#pragma once

/// What the holiday event's messages change in the player's inventory and skills.
void RegisterHolidayRows();
