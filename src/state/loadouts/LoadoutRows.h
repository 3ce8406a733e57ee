#pragma once

/// What the server says about the player's loadouts.
void RegisterLoadoutRows();
