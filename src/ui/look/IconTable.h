#pragma once

#include <QString>

/// Finds the icon for a name of the game: an item, a monster, a skill, an upgrade, or a plain sign.
namespace IconTable
{
struct Entry {
    QString icon;
    QString pigment;
};

/// Names may carry a folder ("SkillTaskIcons/Mining") and come in any letter case.
Entry Find(const QString &name);
} // namespace IconTable
