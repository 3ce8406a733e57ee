#pragma once

class Players;
class Random;
class WebApi;

/// Adds the account service to the web API, at `/Account/v1/`. It registers players, signs them in, and gives
/// them the ticket for the game server.
void AddAccountService(WebApi &api, Players &players, Random &random);
