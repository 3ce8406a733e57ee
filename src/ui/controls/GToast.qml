import QtQuick
import Game.ui

/// A short message at the window's edge.
GPlank {
    id: toast

    property Widget title: null
    property Widget message: null
    property string caption ///< a fixed title, in place of the widget
    property string text ///< a fixed message, in place of the widget

    implicitWidth: 340
    implicitHeight: 44 + 18 * words.lineCount
    edge: Theme.control
    edgeWidth: 1
    radius: Theme.tileRadius
    shadow: "float"

    Accessible.role: Accessible.AlertMessage
    Accessible.name: heading.plain + ". " + words.plain

    Rectangle {
        x: 8
        y: 12
        width: 4
        height: parent.height - 27
        radius: 2
        color: Theme.lamp
    }
    GText {
        id: heading
        x: 24
        y: 14
        width: parent.width - 40
        widget: toast.title
        text: toast.caption || own
        font: Theme.bold
        tone: Theme.lampLight
        Accessible.ignored: true
    }
    GText {
        id: words
        x: 24
        y: 32
        width: parent.width - 40
        widget: toast.message
        text: toast.text || own
        font: Theme.small
        wrapMode: Text.Wrap
        maximumLineCount: 4
        Accessible.ignored: true
    }
}
