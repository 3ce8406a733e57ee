#pragma once

class Companions;
class Console;
class Market;

void AddMarketCommands(Console &console, Companions &companions, Market &market);
