import QtQuick
import Game.ui

/// A summary of a fighter: name, health, and the time until the next attack. Child items are placed below.
GPanel {
    id: card

    property alias title: heading.text
    property string note ///< a short text at the right of the name, such as the fighter's weakness
    property alias health: health
    property alias attack: attack
    property real markersWidth: 0 ///< width that hit markers and icons take in the upper right corner
    property bool compact: false ///< half the height, for several cards one below the other
    default property alias content: childArea.data

    readonly property int headHeight: compact ? 60 : 106 ///< height without the child items
    readonly property bool narrow: width < 320 ///< whether there is little space for the name and the text beside it
    readonly property int sideMargin: compact || narrow ? 12 : 20
    readonly property int titleWidth: width - 2 * sideMargin - markersWidth ///< for the name and the text beside it
    // Limits a long note, so that the name stays visible.
    readonly property int noteWidth: Math.min(Math.ceil(noteText.implicitWidth), Math.floor(titleWidth / 2))
    /// Whether the note is below the name, because the name would not fit beside it even in the smallest font.
    readonly property bool noteIsBelowName: narrow && !compact && note !== ""
        && titleMetrics.advanceWidth * Theme.smallestType / Theme.title.pixelSize > titleWidth - noteWidth - Theme.gap

    implicitWidth: 400
    implicitHeight: childArea.children.length > 0 ? childArea.y + childArea.childrenRect.height + 16 : headHeight

    Accessible.role: Accessible.Grouping
    Accessible.name: Theme.accessibleName([title, note, health.text])

    TextMetrics { id: titleMetrics; font: Theme.title; text: card.title }
    GText {
        id: heading
        x: card.sideMargin
        y: card.compact || card.noteIsBelowName ? 3 : 10
        width: card.titleWidth - (noteText.text && !card.noteIsBelowName ? card.noteWidth + Theme.gap : 0)
        height: card.compact ? 20 : card.noteIsBelowName ? 26 : 30
        verticalAlignment: Text.AlignVCenter
        font: card.compact ? Theme.bold : Theme.title
        fontSizeMode: Text.HorizontalFit
        readAloud: false
    }
    GText {
        id: noteText
        x: card.sideMargin + card.titleWidth - width
        y: card.noteIsBelowName ? 28 : heading.y + (heading.height - height) / 2 + 2
        width: card.noteIsBelowName ? card.titleWidth : card.noteWidth
        horizontalAlignment: card.noteIsBelowName ? Text.AlignLeft : Text.AlignRight
        wrapMode: card.noteIsBelowName ? Text.NoWrap : Text.Wrap
        maximumLineCount: 2
        lineHeight: 1
        text: card.note
        font: card.narrow ? Theme.note : Theme.label
        readAloud: false
    }
    GBar { id: health; x: card.sideMargin; y: card.compact ? 25 : 50; width: parent.width - 2 * x; height: card.compact ? 20 : implicitHeight; kind: "health" }
    GBar { id: attack; x: card.sideMargin; y: card.compact ? 48 : 86; width: parent.width - 2 * x; height: card.compact ? 6 : implicitHeight; kind: "attack"; Accessible.ignored: true }
    Item { id: childArea; x: card.sideMargin; y: card.headHeight + 2; width: parent.width - 2 * x }
}
