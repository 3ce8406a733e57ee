#pragma once

class Companions;
class Market;
class Players;

/// Purses and goods for their trade.
void StockCompanionsForMarket(Companions &companions);
/// Several keep offers for what a beginner gathers and needs. One buys and sells anything.
void TeachMarket(Companions &companions, Market &market, Players &players);
