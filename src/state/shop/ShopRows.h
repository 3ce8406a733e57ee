#pragma once

void RegisterShopRows();
