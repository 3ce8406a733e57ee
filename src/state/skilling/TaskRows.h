#pragma once

/// Registers what the server's reports about the running task set off.
void RegisterTaskRows();
