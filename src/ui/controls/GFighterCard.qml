import QtQuick
import Game.ui

/// A fighter in short: who he is, how much health he has left and when he strikes next. More goes below.
GPanel {
    id: card

    property alias title: heading.text
    property string note ///< at the right of the name
    property alias health: health
    property alias attack: attack
    property real marks: 0 ///< room that markers and signs take in the upper right corner
    default property alias content: more.data

    implicitWidth: 400
    implicitHeight: more.children.length > 0 ? more.y + more.childrenRect.height + 16 : 106

    Accessible.role: Accessible.Grouping
    Accessible.name: Theme.spoken([title, note, health.text])

    GText {
        id: heading
        x: 20
        y: 10
        width: parent.width - 40 - card.marks - (hint.text ? hint.width + Theme.gap : 0)
        height: 30
        verticalAlignment: Text.AlignVCenter
        font: Theme.title
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 15
        Accessible.ignored: true
    }
    GText {
        id: hint
        anchors { right: parent.right; rightMargin: 20 + card.marks; baseline: heading.baseline }
        text: card.note
        font: Theme.label
        Accessible.ignored: true
    }
    GBar { id: health; x: 20; y: 50; width: parent.width - 40; kind: "health" }
    GBar { id: attack; x: 20; y: 86; width: parent.width - 40; kind: "attack"; Accessible.ignored: true }
    Item { id: more; x: 20; y: 108; width: parent.width - 40 }
}
