import QtQuick
import Game.ui

/// A page in the navigation. On a phone, only the icon is visible.
GSelectable {
    id: entry

    property bool running: false ///< whether the page's activity is running

    implicitWidth: 192
    implicitHeight: Theme.phone ? 44 : 38

    Accessible.role: Accessible.PageTab
    Accessible.name: Theme.accessibleName([text, running ? qsTr("running") : ""])

    background: GBox {
        visible: entry.running || entry.selected || entry.showHovered
        radius: Theme.radius
        color: entry.running ? Theme.activeFill : entry.selected ? Theme.raised : Theme.tabHover
        borderColor: entry.running ? Theme.accent : Theme.line
        borderWidth: entry.selected || entry.running ? 1 : 0

        Rectangle {
            visible: entry.selected
            y: 6
            width: 4
            height: parent.height - 12
            radius: 2
            color: Theme.accent
        }
    }
    GFocusRing { visible: entry.showFocus; distance: 2 }

    GIcon {
        x: Theme.phone ? (entry.width - width) / 2 : 14
        anchors.verticalCenter: parent.verticalCenter
        name: entry.icon.name
        size: Theme.phone ? 26 : 22
        scale: entry.source?.grown ? 1.1 : 1
        Behavior on scale { NumberAnimation { duration: Theme.quickDuration } }
        color: !entry.enabled ? Theme.disabledText : entry.selected || entry.running ? Theme.accentText : Theme.muted
    }
    GText {
        visible: !Theme.phone
        x: 46
        width: parent.width - 54
        anchors.verticalCenter: parent.verticalCenter
        text: entry.text
        font: entry.selected ? Theme.bold : Theme.label
        color: !entry.enabled ? Theme.disabledText : entry.selected ? Theme.text : Theme.secondaryText
        readAloud: false
    }
}
