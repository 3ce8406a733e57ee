#pragma once

#include <QString>

/// Finds the icon for a name from the game data: an item, monster, skill, upgrade or symbol.
namespace IconTable
{
struct Entry {
    QString icon;
    QString iconPalette; ///< the icon's colours, such as "iron" or "leaf"
};

/// Returns the icon for an item or another object, and the icon's colours. `name` may contain a folder
/// ("SkillTaskIcons/Mining"). Upper and lower case are equal.
Entry Find(const QString &name);
} // namespace IconTable
