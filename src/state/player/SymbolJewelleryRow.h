#pragma once

void RegisterSymbolJewelleryRow();
