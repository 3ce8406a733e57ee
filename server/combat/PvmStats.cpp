#include "server/combat/PvmStats.h"

PvmStats::Counts PvmStats::Complete(Counts counts)
{
    for (const auto &member : MembersOf<PvmStatType>().All())
        if (const auto type = PvmStatType(member.value); IsKnown(type) && !counts.Contains(type))
            counts.Add(type, 0);
    return counts;
}

bool PvmStats::IsKnown(PvmStatType type)
{
    return type != PvmStatType::None && !MembersOf<PvmStatType>().Name(int(type)).empty();
}
