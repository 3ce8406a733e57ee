import QtQuick
import Game.leaderboards
import Game.ui

/// Shows only an icon. The name appears as a tooltip on hover and on keyboard focus.
GSelectable {
    id: tab
    required property LeaderboardsSkillTab viewModel

    widget: viewModel.button
    implicitWidth: 44
    implicitHeight: 44

    Accessible.role: Accessible.PageTab
    Accessible.name: hint.text

    background: Rectangle {
        radius: Theme.radius
        color: tab.selected ? Theme.activeFill : tab.showHovered ? Theme.hover : "transparent"
        border { width: tab.selected ? 2 : 0; color: Theme.accent }
    }
    GFocusRing { visible: tab.showFocus }
    GIcon { anchors.centerIn: parent; name: tab.icon.name; iconPalette: tab.viewModel.button.iconPalette; size: 30 }
    GHint { id: hint; text: tab.viewModel.name.text; forceVisible: tab.showFocus }
}
