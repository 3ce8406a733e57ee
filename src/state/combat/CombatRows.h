#pragma once

void RegisterCombatRows();
