import QtQuick
import Game.market
import Game.ui

/// The tile is highlighted if the offer has something to collect.
GPressable {
    id: tile
    required property OfferEntry screen

    readonly property bool isCollectable: screen.collectable.visible
    readonly property color mutedColor: isCollectable ? Theme.litMuted : Theme.soft

    component Detail: GText {
        anchors.right: parent.right
        font: Theme.note
        spoken: false
    }

    widget: screen.item
    implicitHeight: 116
    Accessible.name: Theme.spoken([Theme.plain(screen.offerType.text), text, Theme.plain(screen.price.text),
                                   screen.progress.text, isCollectable ? qsTr("ready_to_collect") : ""])

    background: GPlank {
        face: !tile.enabled ? Theme.offFill : tile.isCollectable ? Theme.lit : tile.showHovered ? Theme.hover : Theme.raised
        upper: tile.enabled ? Qt.lighter(face, 1.13) : face
        lower: tile.enabled ? Qt.darker(face, 1.08) : face
        lip: tile.isCollectable ? Theme.litLip : Theme.deep
        edge: !tile.enabled ? Theme.offLine : tile.isCollectable ? Theme.lamp : Theme.line
        edgeWidth: 1
        radius: Theme.tileRadius
        depth: tile.enabled && !tile.showPressed ? Theme.depth : 0
        sunk: tile.enabled && tile.showPressed ? 2 : 0
        gloss: tile.enabled
    }
    GFocusRing { visible: tile.showFocus; around: Theme.tileRadius }

    GText {
        visible: !tile.enabled && !tile.screen.loading.visible
        anchors.centerIn: parent
        widget: tile.screen.offerType
        spoken: false
    }
    RadialLoadingAnimation { anchors.centerIn: parent; size: 32; visible: tile.screen.loading.visible }
    Item {
        anchors { fill: parent; margins: 12; topMargin: 10 }
        visible: tile.enabled

        GIcon { id: picture; widget: tile.screen.item; size: 40; color: "transparent" }
        GText {
            anchors { left: picture.right; leftMargin: 8; right: parent.right }
            text: tile.text
            font: Theme.bold
            fitted: true
            height: 40
            verticalAlignment: Text.AlignVCenter
            spoken: false
        }
        GText { y: 44; widget: tile.screen.offerType; font: Theme.noteBold; spoken: false }
        Detail { y: 44; widget: tile.screen.price; tone: tile.mutedColor }
        Detail { y: 62; text: tile.screen.progress.text; tone: tile.mutedColor }
        GBar {
            anchors.bottom: parent.bottom
            width: parent.width
            value: tile.screen.progress.value
            kind: "experience"
            Accessible.ignored: true
        }
    }
}
