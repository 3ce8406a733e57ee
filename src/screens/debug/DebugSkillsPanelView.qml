import QtQuick
import Game.debug
import Game.ui

GList {
    required property DebugSkillsPanel screen

    model: screen.skills
}
