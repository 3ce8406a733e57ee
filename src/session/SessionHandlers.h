#pragma once

/// Registers what the messages of the session set off.
void RegisterSessionHandlers();

/// The part about what it refuses.
void RegisterErrorHandler();
