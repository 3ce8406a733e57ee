import QtQuick
import Game.ui

/// One line in the open list of a drop-down.
GPressable {
    id: entry

    required property var modelData
    required property int index
    property bool chosen: false

    text: modelData.text
    visible: modelData.visible ?? true
    enabled: modelData.interactable ?? true
    implicitHeight: visible ? 44 : 0

    Accessible.role: Accessible.ListItem

    background: Rectangle {
        radius: Theme.innerRadius
        color: entry.showHovered || entry.showFocus ? Theme.hover : "transparent"
    }
    GText {
        x: 12
        width: parent.width - 48
        anchors.verticalCenter: parent.verticalCenter
        text: entry.enabled ? entry.text : entry.modelData.lockedText || entry.text
        font: entry.chosen ? Theme.bold : Theme.body
        color: entry.enabled ? Theme.text : Theme.off
        Accessible.ignored: true
    }
    GIcon {
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        name: entry.chosen ? "tick" : entry.enabled ? "" : "padlock"
        size: entry.chosen ? 22 : 18
        color: entry.chosen ? Theme.lamp : Theme.off
    }
}
