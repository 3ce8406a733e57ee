#pragma once

class Players;
class Random;
class WebApi;

/// The practice server's account service, below `/Account/v1/`: registers players, signs them in and
/// gives them the ticket for the game server.
void AddAccountService(WebApi &api, Players &players, Random &random);
