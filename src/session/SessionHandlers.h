#pragma once

/// Registers the handlers for messages about the session.
void RegisterSessionHandlers();

/// Registers the handler for error messages. Called by RegisterSessionHandlers.
void RegisterErrorHandler();
