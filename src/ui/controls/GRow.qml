import QtQuick
import Game.ui

/// A row of a list: an icon, a title with a note below it, and a value at the right. Its height depends on the texts.
GSelectable {
    id: row

    property string note
    property int least: 46 ///< minimum height
    property string value
    property string pigment: widget ? widget.material : ""
    property color tone: enabled ? Theme.text : Theme.off ///< colour of the title

    implicitWidth: 410
    implicitHeight: Math.max(least, Math.ceil(texts.height) + 12)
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
        id: texts
        x: row.leftPadding
        anchors.verticalCenter: parent.verticalCenter
        width: valueText.x - x - 8

        GText {
            width: parent.width
            text: row.text
            fitted: !row.note
            maximumLineCount: 3 // the row's height follows
            wrapMode: fitted ? Text.Wrap : Text.NoWrap // a player's name without spaces cannot wrap
            fontSizeMode: fitted ? Text.Fit : Text.HorizontalFit
            lineHeight: 1
            font: Theme.bold
            color: row.tone
            spoken: false
        }
        GText {
            width: parent.width
            visible: text !== ""
            text: row.note
            wrapMode: Text.Wrap
            lineHeight: lineCount > 1 ? Theme.lineHeight : 1
            font: Theme.note
            color: !row.enabled ? Theme.off : row.selected ? Theme.litMuted : Theme.muted
            spoken: false
        }
    }
    GText {
        id: valueText
        anchors { right: parent.right; rightMargin: row.rightPadding; verticalCenter: parent.verticalCenter }
        text: row.value
        font: Theme.bold
        color: row.enabled ? Theme.text : Theme.off
        spoken: false
    }
}
