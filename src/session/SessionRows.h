#pragma once

/// Registers what the messages of the session set off.
void RegisterSessionRows();

/// The part about what it refuses.
void RegisterErrorRow();
