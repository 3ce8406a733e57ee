import QtQuick
import Game.ui

/// One row of a list: a painted icon, a title with a second line, and a value at the right.
GSelectable {
    id: row

    property string note
    property bool fitted: false ///< the second line takes two when it is too long, or the title when it is alone
    property bool wrapped: false ///< the second line takes as many as it needs
    property string value
    property string pigment: widget ? widget.material : ""
    property color tone: enabled ? Theme.text : Theme.off ///< of the title

    implicitWidth: 410
    implicitHeight: wrapped ? Math.max(46, Math.ceil(lines.height) + 12) : 46
    leftPadding: icon.name ? 56 : 12
    rightPadding: 12

    Accessible.role: Accessible.ListItem
    Accessible.name: Theme.spoken([text, note, value])

    background: Rectangle {
        radius: row.selected || row.showHovered ? Theme.radius : 0
        color: row.selected ? Theme.lit : row.showHovered ? Theme.hover : "transparent"
        border { width: row.selected ? 2 : 0; color: Theme.lamp }

        GLine {
            visible: !row.selected && !row.showHovered
            x: 8
            y: parent.height - 1
            width: parent.width - 16
            height: 1
            color: Theme.offLine
        }
    }
    GFocusRing { visible: row.showFocus; room: 2 }

    GIcon {
        x: 10
        anchors.verticalCenter: parent.verticalCenter
        visible: name !== ""
        name: row.icon.name
        size: 34
        pigment: row.pigment
        opacity: row.enabled ? 1 : 0.5
    }
    Column {
        id: lines
        x: row.leftPadding
        anchors.verticalCenter: parent.verticalCenter
        width: amount.x - x - 8

        GText {
            width: parent.width
            text: row.text
            fitted: row.fitted && !row.note
            fontSizeMode: fitted ? Text.Fit : Text.HorizontalFit
            font: Theme.bold
            color: row.tone
            spoken: false
        }
        GText {
            width: parent.width
            visible: text !== ""
            text: row.note
            fitted: row.fitted
            wrapMode: row.fitted || row.wrapped ? Text.Wrap : Text.NoWrap
            font: Theme.note
            color: !row.enabled ? Theme.off : row.selected ? Theme.litMuted : Theme.muted
            spoken: false
        }
    }
    GText {
        id: amount
        anchors { right: parent.right; rightMargin: row.rightPadding; verticalCenter: parent.verticalCenter }
        text: row.value
        font: Theme.bold
        color: row.enabled ? Theme.text : Theme.off
        spoken: false
    }
}
