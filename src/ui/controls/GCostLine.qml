pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

/// One item or level that an action requires: a text, with an optional picture before it and an optional tick or cross
/// after it.
GText {
    id: line

    property string picture
    property string iconPalette ///< colours of the picture, such as "iron" or "leaf"
    property string pictureName ///< what the picture shows, such as "Copper ore": for the tooltip and screen readers
    property string mark ///< "tick", "cross" or empty

    leftPadding: picture ? 28 : 0
    rightPadding: mark ? 20 : 0
    topPadding: picture ? 4 : 0
    bottomPadding: picture ? 2 : 0
    color: !enabled ? Theme.disabledText : widget && widget.color ? Theme.color(widget.color) : textColor
    textColor: Theme.secondaryText
    font: picture ? Theme.noteBold : Theme.note
    wrapMode: Text.Wrap

    Accessible.name: Theme.accessibleName([picture ? pictureName : "", plainText, mark === "cross" ? qsTr("not_enough") : ""])

    // Created only if needed, because a page of tasks has about a hundred of these lines.
    Repeater {
        model: line.picture ? 1 : 0

        GIcon {
            y: Math.round((line.height - height) / 2)
            name: line.picture
            iconPalette: line.iconPalette
            size: 22

            GHint { text: line.pictureName }
        }
    }
    Repeater {
        model: line.mark ? 1 : 0

        GIcon { x: line.leftPadding + line.contentWidth + 6; y: line.topPadding + (line.contentHeight / line.lineCount > 18.5 ? 2 : -1); name: line.mark; size: 14; color: line.color }
    }
}
