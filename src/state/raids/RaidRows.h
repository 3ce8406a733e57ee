#pragma once

void RegisterRaidRows();
