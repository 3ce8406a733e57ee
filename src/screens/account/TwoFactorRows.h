#pragma once

/// Registers what the server's word on the player's phone sets off.
void RegisterTwoFactorRows();
