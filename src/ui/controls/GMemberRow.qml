import QtQuick
import Game.ui

/// A player in a member list: a status mark, the name, and the status as text if there is enough space. Child items are
/// shown as icons after the name.
GRow {
    id: member

    property bool marked
    property string status
    default property alias icons: icons.data

    textColor: widget && widget.color ? Theme.color(widget.color) : Theme.text
    leftPadding: 42
    rightPadding: width - icons.x - (icons.width ? 0 : icons.anchors.rightMargin)

    Accessible.name: Theme.accessibleName([text, note, status])

    Rectangle {
        x: 12
        anchors.verticalCenter: parent.verticalCenter
        width: 20
        height: 20
        radius: 10
        color: member.marked ? member.textColor : "transparent"
        border { width: 2; color: member.textColor }

        GIcon { anchors.centerIn: parent; visible: member.marked; name: "tick"; size: 14; color: Theme.textOnAccent }
    }
    Row {
        id: icons
        anchors { right: statusText.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap
    }
    GText {
        id: statusText
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        width: Math.min(Math.ceil(implicitWidth), member.width * 0.3)
        text: member.width < 260 ? "" : member.status // a narrow row has space for the name only
        horizontalAlignment: Text.AlignRight
        wrapMode: Text.Wrap
        lineHeight: 1
        font: Theme.note
        color: Theme.muted
        readAloud: false
    }
}
