#include "transport/ClientMetadata.h"

std::string ClientMetadata::ToString() const
{
    const auto name = Name.Get();
    return '[' + Guid.ToText() + '|' + IpPort + (name.empty() ? "" : '|' + name) + ']';
}
