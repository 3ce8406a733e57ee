#pragma once

/// Makes the rows for the game server's messages on blocked players. The chat's own messages have none:
/// their numbers overlap with those of the game.
void RegisterChatRows();
