#pragma once

/// What those messages about clan bosses set off that do more than raise an event.
void RegisterClanBossRows();
