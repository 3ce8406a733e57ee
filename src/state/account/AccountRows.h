#pragma once

/// Registers what the server's reports about the account and its boost set off.
void RegisterAccountRows();
