import QtQuick
import Game.ui

/// What the pointer is on, in a few words. `pointer` is where along the lower edge its tip stands.
GPlank {
    id: tip

    property string title
    property string text
    property real pointer: 34

    implicitWidth: Math.min(280, Math.max(heading.implicitWidth, words.implicitWidth) + 24)
    implicitHeight: (title ? 19 : 0) + (text ? words.height : 0) + 19
    upper: Theme.deep
    lower: Theme.deep
    edge: Theme.control
    edgeWidth: 1
    depth: 0
    gloss: false
    shadow: "float"

    Accessible.role: Accessible.ToolTip
    Accessible.name: Theme.spoken([title, text])

    GText { id: heading; x: 12; y: 7; width: parent.width - 24; text: tip.title; font: Theme.bold; Accessible.ignored: true }
    GText {
        id: words
        x: 12
        y: tip.title ? 26 : 9
        width: parent.width - 24
        text: tip.text
        font: Theme.note
        color: tip.title ? Theme.muted : Theme.text
        wrapMode: Text.Wrap
        Accessible.ignored: true
    }
    GIcon { x: tip.pointer - 8; y: parent.height - 1; name: "pointer"; size: 16; color: Theme.control }
    GIcon { x: tip.pointer - 7; y: parent.height - 1; name: "pointer"; size: 14; color: Theme.deep }
}
