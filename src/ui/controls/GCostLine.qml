pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

/// One line of what something takes: perhaps a picture, the text, and perhaps a tick or a cross.
GText {
    id: line

    property string picture
    property string pigment
    property string pictured ///< what the picture shows, in words
    property string mark ///< "tick" or "cross"

    leftPadding: picture ? 28 : 0
    rightPadding: mark ? 20 : 0
    topPadding: picture ? 4 : 0
    bottomPadding: picture ? 2 : 0
    color: !enabled ? Theme.off : widget && widget.color ? Theme.color(widget.color) : tone
    tone: Theme.soft
    font: picture ? Theme.noteBold : Theme.note
    wrapMode: Text.Wrap

    Accessible.name: Theme.spoken([picture ? pictured : "", plain, mark === "cross" ? qsTr("not_enough") : ""])

    // Made only where they show, since a page of tasks holds some hundred lines.
    Repeater {
        model: line.picture ? 1 : 0

        GIcon {
            // Not by the content's width, which may be an old one after a change out of sight.
            x: line.horizontalAlignment === Text.AlignRight ? Math.max(0, line.width - line.implicitWidth) : 0
            y: Math.round((line.height - height) / 2)
            name: line.picture
            pigment: line.pigment
            size: 22

            GHint { text: line.pictured }
        }
    }
    Repeater {
        model: line.mark ? 1 : 0

        GIcon { x: line.leftPadding + line.contentWidth + 6; y: line.topPadding + (line.contentHeight / line.lineCount > 18.5 ? 2 : -1); name: line.mark; size: 14; color: line.color }
    }
}
