#pragma once

class Bots;
class Console;

/// Adds the console commands that make bots send items to players and buy in their shops.
void AddTradeCommands(Console &console, Bots &bots);
