#pragma once

/// What the server tells of items that go from player to player.
void RegisterSendingRows();
