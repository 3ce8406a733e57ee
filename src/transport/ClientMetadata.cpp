#include "transport/ClientMetadata.h"

std::string ClientMetadata::ToString() const
{
    return '[' + Guid.ToText() + '|' + IpPort + (Name.empty() ? "" : '|' + Name) + ']';
}
