#pragma once

/// Registers what the messages of the session and the account set off, and those that only raise an event.
void RegisterSessionRows();

// Its parts
void RegisterErrorRow();
void RegisterEventRows();
