import QtQuick
import Game.ui

/// What the pointer is on, in a few words. `pointer` is where its tip stands along the lower edge, or
/// along the upper one when it hangs `below` the thing.
GPlank {
    id: tip

    property string title
    property Widget widget: null ///< in place of `text`
    property string text
    property real pointer: 34
    property bool below: false

    implicitWidth: Math.min(280, Math.max(heading.implicitWidth, unwrapped.implicitWidth) + 24)
    implicitHeight: (title ? 19 : 0) + (words.text ? words.height : 0) + 19
    upper: Theme.deep
    lower: Theme.deep
    edge: Theme.control
    edgeWidth: 1
    depth: 0
    gloss: false
    shadow: "float"

    Accessible.role: Accessible.ToolTip
    Accessible.name: Theme.spoken([title, words.plain])

    GText { id: heading; x: 12; y: 7; width: parent.width - 24; text: tip.title; font: Theme.bold; Accessible.ignored: true }
    GText {
        id: words
        x: 12
        y: tip.title ? 26 : 9
        width: parent.width - 24
        widget: tip.widget
        text: tip.text || own
        font: Theme.note
        color: tip.title ? Theme.muted : Theme.text
        wrapMode: Text.Wrap
        Accessible.ignored: true
    }
    // A text that wraps asks for the width of all its lines in a row.
    Text { id: unwrapped; visible: false; text: words.text; textFormat: words.textFormat; font: words.font }
    Item {
        x: tip.pointer
        y: tip.below ? 1 : parent.height - 1
        rotation: tip.below ? 180 : 0

        GIcon { x: -8; name: "pointer"; size: 16; color: Theme.control }
        GIcon { x: -7; name: "pointer"; size: 14; color: Theme.deep }
    }
}
