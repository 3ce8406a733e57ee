#pragma once

class Companions;
class Console;

/// The console's commands for sending things to players, and for buying in their shops.
void AddTradeCommands(Console &console, Companions &companions);
