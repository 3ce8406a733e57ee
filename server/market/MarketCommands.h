#pragma once

class Bots;
class Console;
class Market;

void AddMarketCommands(Console &console, Bots &bots, Market &market);
