import QtQuick
import Game.leaderboards
import Game.ui

/// A picture alone, which says its name when the pointer rests there and when the keyboard comes.
GSelectable {
    id: tab
    required property LeaderboardsSkillTab screen

    widget: screen.button
    implicitWidth: 44
    implicitHeight: 44

    Accessible.role: Accessible.PageTab
    Accessible.name: hint.text

    background: Rectangle {
        radius: Theme.radius
        color: tab.selected ? Theme.lit : tab.showHovered ? Theme.hover : "transparent"
        border { width: tab.selected ? 2 : 0; color: Theme.lamp }
    }
    GFocusRing { visible: tab.showFocus }
    GIcon { anchors.centerIn: parent; name: tab.icon.name; pigment: tab.screen.button.material; size: 30 }
    GHint { id: hint; text: tab.screen.name.text; asked: tab.showFocus }
}
