#pragma once

/// What the clan's messages set off beside their events.
void RegisterClanRows();
