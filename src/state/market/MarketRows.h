/*
 * Declares the function that connects market messages to PlayerMarket and NetworkEvents.
 */
#pragma once

void RegisterMarketRows();
