import QtQuick
import Game.ui

/// An entry in the open list of a drop-down. A locked entry shows the reason below its name.
GPressable {
    id: entry

    required property var modelData
    required property int index
    property bool isSelected: false

    readonly property string reason: enabled ? "" : modelData.lockedText || ""
    readonly property color textColor: modelData.color ? Theme.color(modelData.color) : enabled ? Theme.text : Theme.disabledText

    text: modelData.text
    visible: modelData.visible ?? true
    enabled: modelData.interactable ?? true
    implicitHeight: visible ? Math.max(44, Math.ceil(lines.height) + 20) : 0

    Accessible.role: Accessible.ListItem
    Accessible.name: Theme.accessibleName([text, reason])

    background: Rectangle {
        radius: Theme.innerRadius
        color: entry.showHovered || entry.showFocus ? Theme.hover : "transparent"
    }
    GIcon {
        id: entryIcon
        x: 10
        anchors.verticalCenter: parent.verticalCenter
        visible: name !== ""
        name: entry.modelData.icon || ""
        iconPalette: entry.modelData.iconPalette || ""
        size: 28
        opacity: entry.enabled ? 1 : 0.5
    }
    Column {
        id: lines
        x: entryIcon.visible ? 46 : 12
        width: parent.width - x - 36
        anchors.verticalCenter: parent.verticalCenter

        GText {
            width: parent.width
            text: entry.text
            wrapMode: Text.Wrap
            lineHeight: 1
            font: entry.isSelected ? Theme.bold : Theme.body
            color: entry.enabled ? entry.textColor : Theme.disabledText
            readAloud: false
        }
        GText {
            width: parent.width
            visible: text !== ""
            text: entry.reason
            wrapMode: Text.Wrap
            lineHeight: 1
            font: Theme.note
            color: entry.textColor
            readAloud: false
        }
    }
    GIcon {
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        name: entry.isSelected ? "tick" : entry.enabled ? "" : "padlock"
        size: entry.isSelected ? 22 : 18
        color: entry.isSelected ? Theme.accent : Theme.disabledText
    }
}
