#pragma once

/// Registers the handlers for messages about signing in and about the server itself.
void RegisterSessionHandlers();

/// Registers the handler for error messages. Called by RegisterSessionHandlers.
void RegisterErrorHandler();
