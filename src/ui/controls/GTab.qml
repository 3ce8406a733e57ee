import QtQuick
import Game.ui

/// A tab in a GTabs strip.
GSelectable {
    id: tab

    readonly property int underlineMargin: Math.min(12, width / 5)

    implicitWidth: Math.max(44, implicitContentWidth + 32)
    implicitHeight: 40
    leftPadding: 12
    rightPadding: 12
    focusPolicy: Qt.TabFocus

    Accessible.role: Accessible.PageTab

    background: Rectangle {
        radius: Theme.radius
        color: tab.selected ? Theme.raised : tab.showHovered ? Theme.tabHover : "transparent"

        Rectangle {
            visible: tab.selected
            anchors { bottom: parent.bottom; left: parent.left; right: parent.right; leftMargin: tab.underlineMargin; rightMargin: tab.underlineMargin }
            height: 3
            color: Theme.accent
        }
    }
    GFocusRing { visible: tab.showFocus; distance: 2; cornerRadius: Theme.radius - 2 }

    contentItem: GCaption {
        icon: tab.icon.name
        iconSize: 22
        text: tab.text
        color: !tab.enabled ? Theme.disabledText : tab.selected ? Theme.text : Theme.secondaryText
        font: tab.selected ? Theme.bold : Theme.label
    }
}
