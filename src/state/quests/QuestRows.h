#pragma once

/// What the server tells of the player's quests: completed, rewarded and replaced ones.
void RegisterQuestRows();
