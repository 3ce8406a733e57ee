#pragma once

/// What the server's messages do to the player's inventory and equipment.
void RegisterInventoryRows();
