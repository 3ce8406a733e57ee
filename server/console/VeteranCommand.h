#pragma once

class Clans;
class Bots;
class Console;
class GameServer;

/// Adds the console command `veteran PLAYER`, which gives a player enough to try the whole game.
void AddVeteranCommand(Console &console, GameServer &gameServer, Clans &clans, Bots &bots);
