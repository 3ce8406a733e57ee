// What most sources of the practice server include.
#include "data/items/ItemDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "server/GameServer.h"
#include "server/Players.h"
#include "server/World.h"
