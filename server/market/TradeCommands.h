#pragma once

class Bots;
class Console;

/// The console's commands for sending things to players, and for buying in their shops.
void AddTradeCommands(Console &console, Bots &bots);
