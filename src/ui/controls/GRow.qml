import QtQuick
import Game.ui

/// A row of a list: an icon, a title with a note below it, and a value at the right. Its height depends on the texts.
GSelectable {
    id: row

    property string note
    property int minHeight: 46 ///< minimum height
    property string value
    property string iconPalette: widget ? widget.iconPalette : ""
    property color textColor: enabled ? Theme.text : Theme.disabledText ///< colour of the title

    implicitWidth: 410
    implicitHeight: Math.max(minHeight, Math.ceil(texts.height) + 12)
    leftPadding: icon.name ? 56 : 12
    rightPadding: 12

    Accessible.role: Accessible.ListItem
    Accessible.name: Theme.accessibleName([text, note, value])

    background: Rectangle {
        radius: row.selected || row.showHovered ? Theme.radius : 0
        color: row.selected ? Theme.activeFill : row.showHovered ? Theme.hover : "transparent"
        border { width: row.selected ? 2 : 0; color: Theme.accent }

        GLine {
            visible: !row.selected && !row.showHovered
            x: 8
            y: parent.height - 1
            width: parent.width - 16
            height: 1
            color: Theme.disabledLine
        }
    }
    GFocusRing { visible: row.showFocus; distance: 2 }

    GIcon {
        x: 10
        anchors.verticalCenter: parent.verticalCenter
        visible: name !== ""
        name: row.icon.name
        size: 34
        iconPalette: row.iconPalette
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
            shrinkToFit: !row.note
            maximumLineCount: 3 // the row's height follows
            wrapMode: shrinkToFit ? Text.Wrap : Text.NoWrap // a player's name without spaces cannot wrap
            fontSizeMode: shrinkToFit ? Text.Fit : Text.HorizontalFit
            lineHeight: 1
            font: Theme.bold
            color: row.textColor
            readAloud: false
        }
        GText {
            width: parent.width
            visible: text !== ""
            text: row.note
            wrapMode: Text.Wrap
            lineHeight: lineCount > 1 ? Theme.lineHeight : 1
            font: Theme.note
            color: !row.enabled ? Theme.disabledText : row.selected ? Theme.mutedOnActive : Theme.muted
            readAloud: false
        }
    }
    GText {
        id: valueText
        anchors { right: parent.right; rightMargin: row.rightPadding; verticalCenter: parent.verticalCenter }
        text: row.value
        font: Theme.bold
        color: row.enabled ? Theme.text : Theme.disabledText
        readAloud: false
    }
}
