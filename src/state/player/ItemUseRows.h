#pragma once

void RegisterItemUseRows();
