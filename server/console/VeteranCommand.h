#pragma once

class Clans;
class Bots;
class Console;
class GameServer;

/// `veteran me`: for whoever wants to see all of the game today.
void AddVeteranCommand(Console &console, GameServer &gameServer, Clans &clans, Bots &bots);
