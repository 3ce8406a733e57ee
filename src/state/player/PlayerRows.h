#pragma once

/// All rows of this folder.
void RegisterPlayerRows();
