#pragma once

class Clans;
class Companions;
class Console;
class GameLink;

/// `veteran me`: for whoever wants to see all of the game today.
void AddVeteranCommand(Console &console, GameLink &link, Clans &clans, Companions &companions);
