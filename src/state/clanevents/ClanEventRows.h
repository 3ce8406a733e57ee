#pragma once

/// What the messages about clan events set off.
void RegisterClanEventRows();
