import QtQuick
import Game.ui

/// One line of chat. `kind` is "" for others, "own", "system" or "private". What players wrote is
/// never read as markup.
Item {
    id: line

    property string time
    property string name
    property string text
    property string kind

    implicitWidth: 372
    implicitHeight: Math.max(24, words.height + 6)

    Accessible.role: Accessible.StaticText
    Accessible.name: Theme.spoken([time, name, text])

    GText { id: clock; y: 4; text: line.time; font: Theme.note; color: Theme.muted; Accessible.ignored: true }
    GText {
        id: speaker
        x: clock.width + 8
        y: 2
        text: line.name
        font: Theme.bold
        color: line.kind === "own" ? Theme.text : line.kind === "private" ? Theme.magic : Theme.info
        Accessible.ignored: true
    }
    GText {
        id: words
        x: speaker.x + (line.name ? speaker.width + 8 : 0)
        y: 2
        width: parent.width - x
        text: line.text
        wrapMode: Text.Wrap
        color: line.kind === "system" ? Theme.success : line.kind === "private" ? Theme.magic : Theme.text
        Accessible.ignored: true
    }
}
